import { Canvas } from './Canvas';

/** The sign of an event, shown on the cards of its characters: 84 × 33, three times as large. */
const marks: Record<string, (canvas: Canvas) => string> = {
  'lantern-nights': (canvas) => {
    const lantern = (x: number, y: number, size: number, colors: [string, string]) =>
      `<g transform="translate(${x} ${y}) scale(${size})"><circle r="34" fill="${canvas.radial([
        [colors[1], 0.55],
        [colors[1], 0],
      ])}"/><path d="M0 -34 V-20" stroke="#ffe2a8" stroke-width="2"/><ellipse rx="19" ry="21" fill="${canvas.radial(['#fff6d0', ...colors])}"/><path d="M-8 -19 C-13 -6 -13 6 -8 19 M8 -19 C13 -6 13 6 8 19 M0 -21 V21" fill="none" stroke="#8a2f1c" stroke-opacity=".5" stroke-width="1.5"/><path d="M-8 -23 H8 M-8 23 H8" stroke="#ffe2a8" stroke-width="5"/><path d="M0 25 V36" stroke="#ff6a4a" stroke-width="3.5"/></g>`;
    return `<path d="M4 14 Q126 40 248 14" fill="none" stroke="#ffe2a8" stroke-width="2.5"/>
      ${lantern(44, 52, 0.82, ['#ffc45e', '#f0643a'])}${lantern(126, 60, 1, ['#ffd27a', '#ff8a3e'])}${lantern(208, 52, 0.82, ['#ffb45e', '#e0485a'])}
      ${[82, 168, 14, 240].map((x, i) => `<path transform="translate(${x} ${34 + (i % 3) * 18})" d="M0 -8 L2 -2 L8 0 L2 2 L0 8 L-2 2 L-8 0 L-2 -2Z" fill="#fff3c8"/>`).join('')}`;
  },
};

export function drawMark(name: string): string | undefined {
  if (!Object.hasOwn(marks, name)) return undefined;
  const canvas = new Canvas(name);
  return canvas.finish(marks[name]!(canvas), [0, 0, 252, 99]);
}

import { type Canvas, darker, lighter } from './Canvas';
import { blob } from './paths';

/** Those who are no people. As with people, the origin lies between the eyes and the head is about 200 high. */

const bothSides = (draw: (side: number) => string) => `${draw(-1)}${draw(1)}`;

const part = (canvas: Canvas, d: string, color: string, stroke = darker(color, 0.45)) =>
  `<path d="${d}" fill="${canvas.linear([lighter(color, 0.22), color, darker(color, 0.35)])}" stroke="${stroke}" stroke-width="2.4" stroke-linejoin="round"/>`;

const roundEye = (canvas: Canvas, x: number, y: number, r: number, color: string, pupil: string) =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="${canvas.radial([lighter(color, 0.6), color, darker(color, 0.4)], [0.5, 0.8], 0.8)}" stroke="#1a1018" stroke-width="${r * 0.2}"/>${pupil}<circle cx="${x - r * 0.32}" cy="${y - r * 0.4}" r="${r * 0.26}" fill="#fff"/><circle cx="${x + r * 0.3}" cy="${y + r * 0.4}" r="${r * 0.13}" fill="#fff" fill-opacity=".8"/>`;

function cat(canvas: Canvas): string {
  const fur = '#e08a3c';
  const { random } = canvas;
  const tufts = Array.from({ length: 40 }, () => {
    const [x, y] = [random() * 300 - 150, 180 + random() * 400];
    return `<path d="M${x.toFixed(0)} ${y.toFixed(0)}q${(-x / 20).toFixed(0)} 22 ${(x / 40).toFixed(0)} 40" stroke="${random() < 0.5 ? lighter(fur, 0.4) : darker(fur, 0.3)}" stroke-opacity=".45"/>`;
  }).join('');
  const stripes = `<g fill="${darker(fur, 0.42)}" fill-opacity=".75"><path d="M-12 -112 L0 -56 L12 -112Z"/><path d="M-46 -108 L-26 -60 L-24 -110Z"/><path d="M46 -108 L26 -60 L24 -110Z"/>${bothSides((s) => `<path d="M${s * 138} 6 L${s * 92} 22 L${s * 136} 26Z M${s * 132} 44 L${s * 90} 48 L${s * 122} 62Z"/>`)}</g>`;
  return `${part(canvas, blob([0, 110, 120, 150, 186, 330, 200, 960, -200, 960, -186, 330, -120, 150]), fur)}
    <path d="${blob([0, 120, 70, 190, 74, 340, 30, 480, -30, 480, -74, 340, -70, 190])}" fill="#fff0da" fill-opacity=".92"/><g fill="none" stroke-width="5" stroke-linecap="round">${tufts}</g>
    ${bothSides((s) => `${part(canvas, `M${s * 42} -96 C${s * 62} -160 ${s * 96} -196 ${s * 122} -204 C${s * 134} -150 ${s * 134} -100 ${s * 124} -46Z`, fur)}<path d="M${s * 66} -98 C${s * 80} -140 ${s * 96} -164 ${s * 110} -172 C${s * 116} -130 ${s * 114} -100 ${s * 108} -70Z" fill="#f2a3a0"/>`)}
    ${part(canvas, blob([0, -118, 84, -106, 136, -40, 150, 30, 112, 94, 50, 124, 0, 130, -50, 124, -112, 94, -150, 30, -136, -40, -84, -106]), fur)}${stripes}
    <path d="${blob([0, 34, 48, 44, 62, 80, 30, 112, 0, 116, -30, 112, -62, 80, -48, 44])}" fill="#fff4e2"/>
    ${bothSides((s) => `<g transform="translate(${s * 58} 0)">${roundEye(canvas, 0, 0, 31, '#8fcf4e', '<ellipse rx="9" ry="24" fill="#120a14"/>')}<path d="M-36 -4 C-26 -34 26 -36 36 -8 L36 -40 L-36 -40Z" fill="${fur}"/><path d="M-36 -4 C-26 -34 26 -36 36 -8" fill="none" stroke="#2a1418" stroke-width="6" stroke-linecap="round"/></g>`)}
    <path d="M-15 46 C-8 41 8 41 15 46 C12 58 4 62 0 63 C-4 62 -12 58 -15 46Z" fill="#e87a82" stroke="#8a3a44" stroke-width="2"/><path d="M0 63 V74 M0 74 C-8 88 -28 88 -34 76 M0 74 C8 88 28 88 34 76" fill="none" stroke="#5a2a2a" stroke-width="4" stroke-linecap="round"/>
    <g stroke="#fff" stroke-opacity=".85" stroke-width="3" stroke-linecap="round">${bothSides((s) => `<path d="M${s * 52} 68 L${s * 176} 48 M${s * 54} 78 L${s * 180} 82 M${s * 50} 88 L${s * 168} 116"/>`)}</g>
    <path d="M-122 150 C-60 250 60 250 122 150" fill="none" stroke="#9a6a1c" stroke-width="21"/><path d="M-122 150 C-60 250 60 250 122 150" fill="none" stroke="#f6c445" stroke-width="14" stroke-dasharray="22 7"/>
    <circle cx="0" cy="248" r="42" fill="${canvas.radial(['#fff0a8', '#f2b632', '#b57416'], [0.35, 0.3], 0.85)}" stroke="#8a5a14" stroke-width="4"/><path d="M0 222 l7 15 l17 2 l-12 12 l3 17 l-15 -8 l-15 8 l3 -17 l-12 -12 l17 -2Z" fill="#fff3c0"/>`;
}

function raven(canvas: Canvas): string {
  const coat = '#2c2f52';
  const feathers = [7, 6, 5, 4, 3, 2, 1, 0]
    .flatMap((row) =>
      [-3, -2, -1, 0, 1, 2, 3].map((i) => {
        const x = i * 56 + (row % 2) * 28;
        const y = 200 + row * 70;
        return `<path transform="translate(${x} ${y})" d="M-30 -60 C-34 10 -14 46 0 62 C14 46 34 10 30 -60Z" fill="${canvas.linear([darker(coat, 0.2), coat, lighter(coat, 0.1 + ((i + row + 9) % 3) * 0.05)])}" stroke="${darker(coat, 0.5)}" stroke-width="1.4"/><path transform="translate(${x} ${y})" d="M0 -30 V56" stroke="${lighter(coat, 0.25)}" stroke-opacity=".35" stroke-width="2"/>`;
      }),
    )
    .join('');
  const body = blob([
    -10, 60, 90, 120, 168, 260, 186, 440, 190, 960, -190, 960, -186, 440, -168, 260, -96, 110,
  ]);
  return `${part(canvas, body, coat)}<g clip-path="${canvas.clip(`<path d="${body}"/>`)}">${feathers}</g>
    ${part(canvas, blob([10, -112, 84, -80, 108, -10, 92, 70, 60, 140, 0, 170, -70, 140, -98, 70, -106, -6, -70, -84]), coat)}
    ${part(canvas, 'M-30 4 C-90 -14 -170 6 -232 58 C-170 70 -110 76 -34 62Z', '#5a5566')}<path d="M-34 34 C-100 36 -170 44 -228 58" fill="none" stroke="#1c1826" stroke-width="5"/><path d="M-74 14 C-100 10 -126 16 -150 26" fill="none" stroke="#fff" stroke-opacity=".45" stroke-width="6" stroke-linecap="round"/>
    <path d="M-34 -40 C-14 -56 26 -58 44 -30" fill="none" stroke="${lighter(coat, 0.3)}" stroke-width="7" stroke-linecap="round"/>${roundEye(canvas, 4, -8, 29, '#f2b23c', '<circle cx="0" cy="-8" r="14" fill="#0d0812"/>')}
    <g fill="none" stroke="${lighter(coat, 0.35)}" stroke-width="4" stroke-linecap="round" stroke-opacity=".65"><path d="M10 -104 q26 -26 50 -22 M30 -96 q30 -14 50 -4 M60 60 q10 30 -4 52 M34 84 q8 24 -6 44 M2 96 q4 22 -10 38"/></g>
    <g transform="translate(34 236) rotate(8)"><circle r="27" fill="${canvas.radial(['#fff3b8', '#e9b43c', '#9a6414'], [0.35, 0.3], 0.85)}" stroke="#7a4c10" stroke-width="3"/>${[-8, 8].map((x) => `<circle cx="${x}" cy="-7" r="4" fill="#6a400c"/><circle cx="${x}" cy="8" r="4" fill="#6a400c"/>`).join('')}</g>`;
}

function robot(canvas: Canvas): string {
  const shell = '#f0ead8';
  const joint = '#4a6a78';
  const leaf = (x: number, y: number, turn: number, size: number) =>
    `<path transform="translate(${x} ${y}) rotate(${turn}) scale(${size})" d="M0 0 C-24 -16 -24 -50 0 -70 C24 -50 24 -16 0 0Z" fill="${canvas.linear(['#a4dd6a', '#4c9a4a'])}" stroke="#2e6a38" stroke-width="2"/>`;
  return `${part(canvas, 'M-30 100 H30 V190 H-30Z', joint)}<path d="M-30 122 H30 M-30 144 H30 M-30 166 H30" stroke="${darker(joint, 0.5)}" stroke-width="6"/>
    ${part(canvas, blob([0, 176, 110, 190, 178, 262, 190, 420, 180, 960, -180, 960, -190, 420, -178, 262, -110, 190]), shell)}
    ${bothSides((s) => `${part(canvas, blob([s * 168, 250, s * 214, 262, s * 230, 320, s * 204, 372, s * 166, 350]), joint)}${part(canvas, blob([s * 196, 360, s * 240, 380, s * 250, 520, s * 230, 960, s * 184, 960, s * 186, 500]), shell)}`)}
    <path d="M-96 300 H96 C108 300 112 308 112 320 V420 C112 432 108 440 96 440 H-96 C-108 440 -112 432 -112 420 V320 C-112 308 -108 300 -96 300Z" fill="${darker(joint, 0.35)}"/><path d="M-90 378 h40 l14 -34 l22 66 l18 -48 l10 16 h76" fill="none" stroke="#8ff0b0" stroke-width="7" stroke-linejoin="round" stroke-linecap="round"/>
    <path d="M0 -132 V-176" stroke="${joint}" stroke-width="9"/>${leaf(0, -170, -52, 0.9)}${leaf(0, -170, 48, 1)}${leaf(0, -172, 0, 0.75)}
    ${part(canvas, blob([0, -134, 100, -122, 146, -60, 150, 20, 128, 84, 60, 114, 0, 118, -60, 114, -128, 84, -150, 20, -146, -60, -100, -122]), shell)}
    ${bothSides((s) => part(canvas, blob([s * 142, -44, s * 172, -36, s * 180, 6, s * 170, 42, s * 140, 48]), joint))}
    <path d="${blob([0, -86, 78, -78, 112, -40, 114, 20, 84, 60, 0, 70, -84, 60, -114, 20, -112, -40, -78, -78])}" fill="${canvas.linear(['#20384a', '#0f1f30'])}" stroke="${joint}" stroke-width="7"/>
    ${bothSides((s) => `<ellipse cx="${s * 46}" cy="-8" rx="25" ry="29" fill="#7ff5d8" fill-opacity=".28"/><ellipse cx="${s * 46}" cy="-8" rx="17" ry="22" fill="${canvas.linear(['#d8fff2', '#58e6c0'])}"/><circle cx="${s * 46 - 5}" cy="-16" r="5" fill="#fff"/>`)}
    <path d="M-22 34 C-10 46 10 46 22 34" fill="none" stroke="#7ff5d8" stroke-width="6" stroke-linecap="round"/>${bothSides((s) => `<ellipse cx="${s * 82}" cy="28" rx="14" ry="8" fill="#ff9a8a" fill-opacity=".55"/>`)}
    <path d="M-90 -88 C-60 -108 -20 -112 10 -112" fill="none" stroke="#fff" stroke-opacity=".8" stroke-width="8" stroke-linecap="round"/>
    <g transform="translate(118 560)"><path d="M-46 -40 H46 L36 50 H-36Z" fill="${canvas.linear(['#e08a5a', '#a8502e'])}" stroke="#6a2e1c" stroke-width="3"/><path d="M0 -40 C-6 -110 8 -150 0 -200" fill="none" stroke="#3f8a48" stroke-width="8"/>${leaf(0, -90, -70, 0.9)}${leaf(0, -120, 64, 0.9)}${leaf(0, -180, -30, 0.7)}<circle cx="30" cy="-82" r="23" fill="${canvas.radial(['#ff9a7a', '#e2402f', '#a01f1c'], [0.35, 0.3], 0.85)}"/></g>`;
}

function moss(canvas: Canvas): string {
  const stone = '#93a087';
  const green = '#7aa83e';
  const { random } = canvas;
  /** Little leaves, thick as fur. */
  const fur = (count: number, top: number, bottom: number, wide: number) =>
    Array.from({ length: count }, (_, i) => {
      const y = top + ((bottom - top) * i) / count;
      const x = (random() * 2 - 1) * wide;
      const size = 0.8 + random() * 0.7;
      const color = [lighter(green, 0.3), green, darker(green, 0.22), lighter(green, 0.12)][i % 4]!;
      return `<path transform="translate(${x.toFixed(0)} ${y.toFixed(0)}) rotate(${(x / 5 + random() * 50 - 25).toFixed(0)}) scale(${size.toFixed(2)})" d="M-15 -14 C-20 8 -6 24 0 30 C6 24 20 8 15 -14 C6 -24 -6 -24 -15 -14Z" fill="${color}" stroke="${darker(green, 0.45)}" stroke-width="1.2"/>`;
    }).join('');
  const mushroom = (x: number, y: number, size: number) =>
    `<g transform="translate(${x} ${y}) scale(${size})"><path d="M-8 0 C-6 -20 -6 -30 -7 -40 H7 C6 -30 6 -20 8 0Z" fill="#fff2dc" stroke="#a8906a" stroke-width="1.6"/><path d="M-34 -36 C-34 -76 34 -76 34 -36 C14 -28 -14 -28 -34 -36Z" fill="${canvas.linear(['#ff8a66', '#c23a2e'])}" stroke="#7a2420" stroke-width="2"/><circle cx="-12" cy="-52" r="5" fill="#fff4e4"/><circle cx="10" cy="-58" r="6" fill="#fff4e4"/><circle cx="20" cy="-44" r="4" fill="#fff4e4"/></g>`;
  const blush = canvas.radial([
    ['#e8806a', 0.55],
    ['#e8806a', 0],
  ]);
  return `${part(canvas, blob([0, 90, 130, 140, 196, 270, 226, 460, 240, 960, -240, 960, -226, 460, -196, 270, -130, 140]), darker(green, 0.3))}${fur(190, 170, 960, 216)}
    ${part(canvas, blob([0, -130, 104, -112, 162, -36, 168, 50, 132, 132, 50, 168, -50, 168, -132, 132, -168, 50, -162, -36, -104, -112]), stone)}
    <g fill="none" stroke="${darker(stone, 0.4)}" stroke-width="4" stroke-opacity=".45" stroke-linecap="round"><path d="M-128 70 q20 16 18 36 M134 46 q-18 10 -20 34 M-20 -60 q14 10 34 6"/></g>
    ${bothSides((s) => `<ellipse cx="${s * 98}" cy="62" rx="34" ry="22" fill="${blush}"/>${roundEye(canvas, s * 58, 12, 35, '#f0a83a', `<circle cx="${s * 58}" cy="12" r="16" fill="#1a1010"/>`)}<path d="M${s * 58 - 42} 2 C${s * 58 - 24} -26 ${s * 58 + 24} -26 ${s * 58 + 42} 2 L${s * 58 + 44} -40 H${s * 58 - 44}Z" fill="${lighter(stone, 0.08)}"/><path d="M${s * 58 - 40} 2 C${s * 58 - 24} -24 ${s * 58 + 24} -24 ${s * 58 + 40} 2" fill="none" stroke="${darker(stone, 0.55)}" stroke-width="5" stroke-linecap="round"/>`)}
    <path d="M-17 52 C-20 36 20 36 17 52 C14 68 -14 68 -17 52Z" fill="${lighter(stone, 0.25)}" stroke="${darker(stone, 0.35)}" stroke-width="2.5"/><path d="M-40 84 C-18 108 18 108 40 84" fill="none" stroke="${darker(stone, 0.65)}" stroke-width="6" stroke-linecap="round"/>
    ${fur(80, 140, 300, 84)}${fur(26, 126, 176, 128)}${fur(150, -196, -62, 158)}
    ${mushroom(-56, -176, 1.35)}${mushroom(24, -192, 1)}${mushroom(96, -150, 0.8)}
    <path d="M140 -120 C190 -130 206 -150 214 -170" fill="none" stroke="#4c7a38" stroke-width="6"/><path d="M214 -160 C186 -176 190 -206 222 -216 C240 -194 238 -172 214 -160Z" fill="#b4dc5a" stroke="#4c7a38" stroke-width="2"/>`;
}

export const creatures: Record<string, (canvas: Canvas) => string> = { cat, raven, robot, moss };

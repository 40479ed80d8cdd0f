import { type Canvas, darker, lighter, mix } from './Canvas';
import type { Mood } from './moods';
import { blob, curve, type Points } from './paths';

/** What stands behind a person, a little out of focus, and what drifts past in front. Each fills 600 × 1000. */
export interface Scene {
  back: string;
  front?: string;
}

type Draw = (canvas: Canvas, mood: Mood) => Scene;

const range = (count: number) => Array.from({ length: count }, (_, i) => i);

const fill = (paint: string) => `<rect width="600" height="1000" fill="${paint}"/>`;
const sky = (canvas: Canvas, { sky: colors }: Mood) => fill(canvas.linear(colors));

const glow = (canvas: Canvas, x: number, y: number, r: number, color: string, strength = 0.8) =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="${canvas.radial([
    [color, strength],
    [color, strength * 0.35],
    [color, 0],
  ])}"/>`;

const stars = ({ random }: Canvas, count: number, low = 500) =>
  range(count)
    .map(
      () =>
        `<circle cx="${(random() * 600).toFixed(0)}" cy="${(random() * low).toFixed(0)}" r="${(0.8 + random() ** 3 * 3.4).toFixed(1)}" fill="#fff" fill-opacity="${(0.35 + random() * 0.65).toFixed(2)}"/>`,
    )
    .join('');

/** Lights far out of focus. */
const bokeh = ({ random }: Canvas, colors: string[], count: number, top: number, bottom: number, size = 1) =>
  range(count)
    .map((i) => {
      const color = colors[i % colors.length]!;
      return `<circle cx="${(random() * 600).toFixed(0)}" cy="${(top + random() * (bottom - top)).toFixed(0)}" r="${((8 + random() * 24) * size).toFixed(0)}" fill="${color}" fill-opacity="${(0.18 + random() * 0.4).toFixed(2)}" stroke="${lighter(color, 0.5)}" stroke-opacity=".35" stroke-width="2"/>`;
    })
    .join('');

const moon = (canvas: Canvas, x: number, y: number, r: number, { glow: light }: Mood) =>
  `${glow(canvas, x, y, r * 3.4, light, 0.5)}<circle cx="${x}" cy="${y}" r="${r}" fill="${canvas.radial(['#fffdf2', lighter(light, 0.5), light], [0.4, 0.35], 0.75)}"/>`;

/** A ridge from the left edge to the right, filled to the bottom. */
const ridge = (points: Points, paint: string) =>
  `<path d="${curve(points)}L620 1000L-20 1000Z" fill="${paint}"/>`;

/** Small things in the air, some of them near. They keep off the face in the middle. */
const drift = ({ random }: Canvas, draw: (size: number, i: number) => string, count: number) =>
  range(count)
    .map((i) => {
      const y = random() * 1000;
      const free = Math.abs(y - 380) < 230 ? 130 : 300;
      const x = i % 2 ? 600 - random() * free : random() * free;
      const size = 0.5 + random() ** 2 * 1.9;
      return `<g transform="translate(${x.toFixed(0)} ${y.toFixed(0)}) rotate(${(random() * 360).toFixed(0)})">${draw(size, i)}</g>`;
    })
    .join('');

const sparks = (canvas: Canvas, color: string, count = 26) => {
  const halo = canvas.radial([
    [lighter(color, 0.5), 0.9],
    [color, 0.35],
    [color, 0],
  ]);
  return drift(canvas, (size) => `<circle r="${(size * 9).toFixed(1)}" fill="${halo}"/>`, count);
};

const snow = (canvas: Canvas) =>
  drift(
    canvas,
    (size) =>
      `<circle r="${(size * 5).toFixed(1)}" fill="#fff" fill-opacity="${(0.9 - size * 0.3).toFixed(2)}"/>`,
    46,
  );

const petals = (canvas: Canvas, color: string, count = 22) =>
  drift(
    canvas,
    (size, i) =>
      `<path transform="scale(${(size * 1.25).toFixed(2)})" d="M0 -11 C9 -8 9 6 0 11 C-8 5 -8 -7 0 -11Z" fill="${i % 3 ? color : lighter(color, 0.35)}" fill-opacity=".9"/>`,
    count,
  );

const rain = ({ random }: Canvas, color: string, count = 90) =>
  `<g stroke="${color}" stroke-linecap="round">${range(count)
    .map(() => {
      const [x, y, long] = [random() * 640, random() * 1000, 20 + random() * 50];
      return `<path d="M${x.toFixed(0)} ${y.toFixed(0)}l${(-long * 0.2).toFixed(0)} ${long.toFixed(0)}" stroke-width="${(1 + random() * 1.8).toFixed(1)}" stroke-opacity="${(0.15 + random() * 0.3).toFixed(2)}"/>`;
    })
    .join('')}</g>`;

/** Big leaves that reach in from the corners, close to the eye. */
const frame = (canvas: Canvas, color: string, flower?: string) =>
  [
    [-30, 1010, -20],
    [40, 1030, 14],
    [-40, 880, 20],
    [630, 1010, 20],
    [560, 1030, -14],
    [640, 880, -20],
    [110, 1040, 30],
    [490, 1040, -30],
  ]
    .map(([x, y, turn], i) => {
      const tone = i % 2 ? lighter(color, 0.14) : color;
      return `<g transform="translate(${x} ${y}) rotate(${turn})"><path d="M0 0 C-58 -60 -50 -150 0 -220 C50 -150 58 -60 0 0Z" fill="${canvas.linear([lighter(tone, 0.2), darker(tone, 0.3)])}"/><path d="M0 0 V-200" stroke="${darker(tone, 0.35)}" stroke-width="3"/></g>`;
    })
    .join('') +
  (flower
    ? [
        [36, 900, 2.5],
        [566, 914, 2.8],
        [110, 966, 2],
        [486, 976, 1.9],
      ]
        .map(
          ([x, y, size]) =>
            `<g transform="translate(${x} ${y}) scale(${size})">${[0, 60, 120, 180, 240, 300].map((a) => `<ellipse cy="-12" rx="9" ry="14" transform="rotate(${a})" fill="${lighter(flower, (a % 120) / 400)}"/>`).join('')}<circle r="7" fill="#ffe08a"/></g>`,
        )
        .join('')
    : '');

type Ware = 'books' | 'bottles' | 'clocks';

/** A wall of shelves in lamplight. */
const shelves =
  (ware: Ware): Draw =>
  (canvas, mood) => {
    const { random } = canvas;
    const colors = [
      mood.accent,
      mood.sky[1],
      mood.sky[2],
      mix(mood.accent, mood.dark, 0.4),
      mix(mood.sky[2], '#5f8f86', 0.6),
      mix(mood.sky[1], '#c9a14a', 0.5),
    ];
    const pick = () => colors[Math.floor(random() * colors.length)]!;
    const row = (y: number) => {
      let things = '';
      for (let x = -10; x < 600; ) {
        const color = mix(pick(), mood.dark, 0.25 + random() * 0.3);
        if (ware === 'books') {
          const [w, h] = [14 + random() * 20, 74 + random() * 44];
          things += `<rect x="${x.toFixed(0)}" y="${(y - h).toFixed(0)}" width="${w.toFixed(0)}" height="${h.toFixed(0)}" rx="2" fill="${color}"/><path d="M${(x + 3).toFixed(0)} ${(y - h * 0.8).toFixed(0)}h${(w - 6).toFixed(0)}m0 ${(h * 0.6).toFixed(0)}h${(6 - w).toFixed(0)}" stroke="${lighter(mood.glow, 0.1)}" stroke-opacity=".5" stroke-width="3"/>`;
          x += w + (random() < 0.08 ? 26 : 2);
        } else if (ware === 'bottles') {
          const [r, h] = [17 + random() * 13, 50 + random() * 40];
          const light = pick();
          things += `<path d="M${x - r} ${y} v${-h * 0.6} c0 -14 ${r * 0.6} -16 ${r * 0.65} -28 v-14 h${r * 0.7} v14 c0 12 ${r * 0.65} 14 ${r * 0.65} 28 v${h * 0.6}Z" fill="${light}" fill-opacity=".85"/><circle cx="${x}" cy="${y - h * 0.3}" r="${r * 1.9}" fill="${light}" fill-opacity=".18"/><path d="M${x - r * 0.6} ${y - 8} v${-h * 0.45}" stroke="#fff" stroke-opacity=".6" stroke-width="4" stroke-linecap="round"/>`;
          x += r * 2 + 16 + random() * 12;
        } else {
          const r = 34 + random() * 18;
          things += `<circle cx="${x}" cy="${y - r - 6}" r="${r}" fill="${color}"/><circle cx="${x}" cy="${y - r - 6}" r="${r * 0.78}" fill="${mix('#fff4dc', mood.sky[1], 0.25)}"/><path d="M${x} ${y - r - 6} l${r * 0.54} ${-r * 0.31} M${x} ${y - r - 6} l${r * 0.33} ${r * 0.2}" stroke="#33202c" stroke-width="4.5" stroke-linecap="round"/>`;
          x += r * 2 + 12;
        }
      }
      return `<rect x="0" y="${y - 128}" width="600" height="128" fill="${darker(mood.dark, 0.2)}"/>${things}<rect x="0" y="${y}" width="600" height="15" fill="${mix(mood.sky[1], mood.dark, 0.45)}"/><rect x="0" y="${y}" width="600" height="3" fill="${mood.glow}" fill-opacity=".5"/>`;
    };
    const shade = canvas.radial(
      [
        [mood.glow, 0.5],
        [mood.sky[1], 0.1],
        [mood.dark, 0.75],
      ],
      [0.72, 0.2],
      0.8,
    );
    return {
      back: `${fill(mood.dark)}${range(7)
        .map((i) => row(118 + i * 143))
        .join('')}${fill(shade)}${glow(canvas, 470, 150, 190, mood.glow, 0.75)}`,
      front: sparks(canvas, mood.glow, 22),
    };
  };

const city: Draw = (canvas, mood) => {
  const { random } = canvas;
  const block = (layer: number) => {
    const color = mix(mood.dark, mood.sky[1], 0.55 - layer * 0.25);
    let houses = '';
    for (let x = -20; x < 600; ) {
      const w = 54 + random() * 62;
      const top = 190 + layer * 110 + random() * 190;
      houses += `<rect x="${x.toFixed(0)}" y="${top.toFixed(0)}" width="${w.toFixed(0)}" height="900" fill="${color}"/>`;
      for (let wy = top + 14; wy < 760; wy += 25) {
        for (let wx = x + 9; wx < x + w - 10; wx += 17) {
          if (random() < 0.4)
            houses += `<rect x="${wx.toFixed(0)}" y="${wy.toFixed(0)}" width="9" height="13" fill="${random() < 0.75 ? mood.glow : mood.accent}" fill-opacity="${(0.35 + random() * 0.6).toFixed(2)}"/>`;
        }
      }
      x += w + 5;
    }
    return houses;
  };
  const signs = [
    [52, 330, 150, mood.accent],
    [520, 260, 190, mood.glow],
    [468, 480, 110, mood.accent],
  ] as const;
  return {
    back: `${sky(canvas, mood)}${stars(canvas, 40, 260)}${moon(canvas, 455, 150, 46, mood)}${block(0)}${block(1)}${signs
      .map(
        ([x, y, h, color]) =>
          `${glow(canvas, x + 14, y + h / 2, h, color, 0.45)}<rect x="${x}" y="${y}" width="30" height="${h}" rx="6" fill="${mood.dark}" stroke="${color}" stroke-width="5"/>${range(
            Math.floor(h / 34),
          )
            .map(
              (i) =>
                `<rect x="${x + 9}" y="${y + 14 + i * 32}" width="12" height="18" rx="3" fill="${lighter(color, 0.4)}"/>`,
            )
            .join('')}`,
      )
      .join('')}${bokeh(canvas, [mood.glow, mood.accent, mood.sky[2]], 18, 620, 1000, 1.6)}`,
    front: rain(canvas, lighter(mood.glow, 0.4)),
  };
};

/** Warm indoors, with the town's lights behind wet glass. */
const window: Draw = (canvas, mood) => {
  const { random } = canvas;
  const drops = range(60)
    .map(() => {
      const [x, y, r] = [30 + random() * 540, 40 + random() * 760, 2 + random() * 4];
      return `<path d="M${x.toFixed(0)} ${y.toFixed(0)}v${(random() * 46).toFixed(0)}" stroke="#fff" stroke-opacity=".22" stroke-width="${r.toFixed(1)}" stroke-linecap="round"/><circle cx="${x.toFixed(0)}" cy="${y.toFixed(0)}" r="${r.toFixed(1)}" fill="#fff" fill-opacity=".5"/>`;
    })
    .join('');
  const wood = mix(mood.dark, '#7a4a34', 0.35);
  return {
    back: `${sky(canvas, mood)}${bokeh(canvas, [mood.glow, mood.accent, mood.sky[2], '#ffe2a6'], 60, 120, 860, 1.5)}${drops}
      <g fill="${wood}"><rect width="28" height="1000"/><rect x="572" width="28" height="1000"/><rect width="600" height="34"/><rect x="292" width="16" height="1000"/><rect y="236" width="600" height="16"/></g>
      <path d="M0 0 H150 C140 200 110 420 40 640 L0 660Z M600 0 H450 C460 200 490 420 560 640 L600 660Z" fill="${canvas.linear([mix(mood.accent, mood.dark, 0.35), mix(mood.accent, mood.dark, 0.7)])}"/>
      ${range(5)
        .map(
          (i) =>
            `<path d="M${24 + i * 26} 0 C${22 + i * 24} 220 ${14 + i * 16} 420 ${6 + i * 8} 640 M${576 - i * 26} 0 C${578 - i * 24} 220 ${586 - i * 16} 420 ${594 - i * 8} 640" fill="none" stroke="${mood.dark}" stroke-opacity=".35" stroke-width="6"/>`,
        )
        .join('')}
      ${glow(canvas, 520, 330, 240, '#ffcf8a', 0.5)}`,
  };
};

const forest: Draw = (canvas, mood) => {
  const { random } = canvas;
  const trees = (layer: number) => {
    const color = mix(mood.sky[1], mood.dark, 0.25 + layer * 0.3);
    return range(7 - layer)
      .map((i) => {
        const x = (i + 0.2 + random() * 0.6) * (640 / (7 - layer)) - 20;
        const w = 14 + layer * 17 + random() * 14;
        return `<path d="M${x - w} 1000 C${x - w * 0.5} 700 ${x - w * 0.55} 300 ${x - w * 0.4} -10 H${x + w * 0.4} C${x + w * 0.55} 300 ${x + w * 0.5} 700 ${x + w} 1000Z" fill="${color}"/><path d="M${x} ${240 + random() * 160} q${60 + layer * 20} -40 ${80 + layer * 30} -130" fill="none" stroke="${color}" stroke-width="${w * 0.35}" stroke-linecap="round"/>`;
      })
      .join('');
  };
  const canopy = range(26)
    .map(
      (i) =>
        `<circle cx="${(random() * 640 - 20).toFixed(0)}" cy="${(random() * 130 - 40).toFixed(0)}" r="${(50 + random() * 60).toFixed(0)}" fill="${mix(mood.dark, mood.sky[1], (i % 5) * 0.14)}" fill-opacity=".85"/>`,
    )
    .join('');
  const shafts = range(5)
    .map(
      (i) =>
        `<path d="M${430 + i * 46} -20 L${40 + i * 105} 1000 L${130 + i * 110} 1000 L${462 + i * 46} -20Z" fill="${canvas.linear(
          [
            [mood.glow, 0.5],
            [mood.glow, 0],
          ],
        )}" fill-opacity="${0.3 + (i % 2) * 0.25}"/>`,
    )
    .join('');
  return {
    back: `${sky(canvas, mood)}${glow(canvas, 430, 190, 330, mood.glow, 0.9)}${trees(0)}${trees(1)}${canopy}${shafts}${trees(2)}`,
    front: sparks(canvas, mood.accent, 24) + frame(canvas, mix(mood.dark, mood.sky[1], 0.25)),
  };
};

const lantern = (canvas: Canvas, x: number, y: number, size: number, color: string) =>
  `${glow(canvas, x, y, size * 2.6, color, 0.55)}<g transform="translate(${x} ${y}) scale(${size / 40})"><path d="M0 -60 V-40" stroke="#2a1622" stroke-width="3"/><ellipse rx="34" ry="40" fill="${canvas.radial([lighter(color, 0.75), lighter(color, 0.25), color], [0.5, 0.5], 0.6)}"/><path d="M-16 -35 C-26 -12 -26 12 -16 35 M16 -35 C26 -12 26 12 16 35 M0 -40 V40" fill="none" stroke="${darker(color, 0.25)}" stroke-width="2" stroke-opacity=".6"/><rect x="-15" y="-46" width="30" height="9" rx="2" fill="#3a2030"/><rect x="-15" y="37" width="30" height="9" rx="2" fill="#3a2030"/><path d="M0 46 V66" stroke="${mix(color, '#ff5a4a', 0.5)}" stroke-width="5"/></g>`;

const market: Draw = (canvas, mood) => {
  const line = (y: number, sag: number, size: number, shift: number) =>
    `<path d="M-20 ${y} Q300 ${y + sag * 2} 620 ${y}" fill="none" stroke="${mood.dark}" stroke-width="3"/>${range(
      6,
    )
      .map((i) => {
        const x = shift + i * 108;
        const t = x / 600;
        return lantern(
          canvas,
          x,
          y + 4 * sag * t * (1 - t) + size * 1.4,
          size,
          i % 3 === 1 ? mood.accent : '#ffb254',
        );
      })
      .join('')}`;
  const stalls = range(4)
    .map((i) => {
      const x = i * 170 - 60;
      const color = i % 2 ? mood.accent : mood.sky[2];
      return `<path d="M${x} 560 h150 l22 62 h-194Z" fill="${mix(color, mood.dark, 0.35)}"/>${range(4)
        .map(
          (k) =>
            `<path d="M${x + k * 37 + 8} 560 h19 l${k * 3 - 2} 62 h-24Z" fill="#ffe9c8" fill-opacity=".45"/>`,
        )
        .join(
          '',
        )}<rect x="${x + 4}" y="622" width="144" height="400" fill="${mix(mood.dark, '#ff9a4a', 0.22)}"/>`;
    })
    .join('');
  return {
    back: `${sky(canvas, mood)}${stars(canvas, 50, 300)}${ridge([-20, 460, 120, 400, 260, 450, 420, 380, 620, 440], mix(mood.dark, mood.sky[1], 0.3))}${glow(canvas, 300, 640, 420, '#ff9d4f', 0.55)}${stalls}${bokeh(canvas, ['#ffc36b', mood.accent, mood.glow], 26, 420, 900, 1.3)}${line(60, 30, 20, 30)}${line(150, 44, 31, 0)}`,
    front: lantern(canvas, 38, 190, 66, '#ff9d4f') + sparks(canvas, '#ffc36b', 20),
  };
};

/** The bridge of a ship, with a planet in the window. */
const bridge: Draw = (canvas, mood) => {
  const metal = mix(mood.dark, '#7d8ca8', 0.3);
  const inside = canvas.clip('<circle cx="300" cy="350" r="285"/>');
  return {
    back: `${fill(canvas.linear([mix(metal, mood.dark, 0.4), metal, mood.dark]))}
      <g clip-path="${inside}">${fill(canvas.linear([mood.dark, mood.sky[0], mood.sky[1]]))}${stars(canvas, 130, 660)}${glow(canvas, 470, 230, 260, mood.glow, 0.55)}
        <circle cx="455" cy="250" r="120" fill="${canvas.linear([lighter(mood.sky[2], 0.35), mood.accent, darker(mood.sky[1], 0.45)], [0.9, 0.1], [0.1, 0.9])}"/><path d="M350 210 C420 240 510 236 570 200 M344 262 C420 292 520 286 574 250 M362 322 C420 336 490 336 540 318" fill="none" stroke="#fff" stroke-opacity=".28" stroke-width="12"/>
        <ellipse cx="455" cy="252" rx="196" ry="30" transform="rotate(-16 455 252)" fill="none" stroke="${mood.glow}" stroke-opacity=".75" stroke-width="7"/><circle cx="120" cy="160" r="24" fill="${canvas.linear(['#fff', mood.sky[1]], [1, 0], [0, 1])}"/></g>
      <circle cx="300" cy="350" r="290" fill="none" stroke="${lighter(metal, 0.14)}" stroke-width="26"/><circle cx="300" cy="350" r="276" fill="none" stroke="${mood.glow}" stroke-opacity=".6" stroke-width="3"/>
      ${range(16)
        .map(
          (i) =>
            `<circle cx="${300 + 290 * Math.cos((i * Math.PI) / 8)}" cy="${350 + 290 * Math.sin((i * Math.PI) / 8)}" r="5" fill="${mood.dark}"/>`,
        )
        .join('')}
      ${range(40)
        .map(
          (i) =>
            `<rect x="${20 + (i % 10) * 58}" y="${700 + Math.floor(i / 10) * 52}" width="${30 + (i % 3) * 8}" height="12" rx="4" fill="${[mood.glow, mood.accent, mood.sky[2]][(i * 7) % 3]}" fill-opacity="${0.3 + (i % 4) * 0.17}"/>`,
        )
        .join('')}`,
    front: sparks(canvas, mood.glow, 12),
  };
};

const space: Draw = (canvas, mood) => {
  const { random } = canvas;
  const rocks = range(9)
    .map(() => {
      const [x, y, size] = [random() * 600, 60 + random() * 860, 12 + random() * 40];
      const shape = range(8).flatMap((i) => {
        const [a, r] = [(i * Math.PI) / 4, size * (0.75 + random() * 0.45)];
        return [x + Math.cos(a) * r, y + Math.sin(a) * r];
      });
      return `<path d="${blob(shape)}" fill="${canvas.linear([mix(mood.glow, '#8a7a7a', 0.5), darker(mood.dark, 0.1)], [1, 0], [0.1, 1])}"/>`;
    })
    .join('');
  return {
    back: `${fill(canvas.linear([mood.dark, mood.sky[0], mood.sky[1]]))}${glow(canvas, 150, 300, 330, mood.sky[1], 0.9)}${glow(canvas, 470, 520, 340, mood.accent, 0.45)}${glow(canvas, 420, 140, 260, mood.glow, 0.6)}${stars(canvas, 220, 1000)}
      <circle cx="90" cy="180" r="120" fill="${canvas.linear([lighter(mood.sky[2], 0.3), mood.sky[1], mood.dark], [0.9, 0.1], [0.1, 0.9])}"/><ellipse cx="90" cy="180" rx="210" ry="34" transform="rotate(18 90 180)" fill="none" stroke="${mood.glow}" stroke-opacity=".6" stroke-width="9"/>${rocks}`,
    front: sparks(canvas, mood.glow, 14),
  };
};

/** Ridge behind ridge; what falls in front of them tells the season. */
const mountains =
  (season: 'snow' | 'maple' | 'summer' | 'fire'): Draw =>
  (canvas, mood) => {
    const far = mix(mood.sky[1], mood.dark, 0.2);
    const near = mix(mood.sky[1], mood.dark, 0.55);
    const peak = (x: number, y: number, w: number, color: string) =>
      `<path d="M${x - w} 900 L${x - w * 0.45} ${y + w * 0.55} L${x - w * 0.2} ${y + w * 0.3} L${x} ${y} L${x + w * 0.25} ${y + w * 0.34} L${x + w * 0.5} ${y + w * 0.5} L${x + w} 900Z" fill="${canvas.linear([lighter(color, 0.15), color, darker(color, 0.15)])}"/>
       <path d="M${x} ${y} L${x + w * 0.25} ${y + w * 0.34} L${x + w * 0.1} ${y + w * 0.3} L${x + w * 0.02} ${y + w * 0.42} L${x - w * 0.06} ${y + w * 0.28} L${x - w * 0.2} ${y + w * 0.3}Z" fill="${season === 'fire' ? mood.accent : '#fff'}" fill-opacity=".85"/>`;
    const pines = range(16)
      .map((i) => {
        const [x, y] = [i * 42 - 10, 640 + ((i * 53) % 70)];
        return `<path d="M${x} ${y} l30 74 h-16 l26 66 h-80 l26 -66 h-16Z" fill="${mood.dark}"/>`;
      })
      .join('');
    const fall = {
      snow: () => snow(canvas),
      maple: () => petals(canvas, '#e2552f', 26) + frame(canvas, '#b8402a'),
      summer: () => sparks(canvas, mood.glow, 14),
      fire: () => sparks(canvas, mood.accent, 40),
    }[season];
    const bolt =
      '<path d="M96 -10 L150 130 L108 140 L176 320 L88 176 L130 164 L60 -10Z" fill="#fff6d8" fill-opacity=".9"/>';
    return {
      back: `${sky(canvas, mood)}${moon(canvas, 450, 200, 62, mood)}${season === 'fire' ? bolt + glow(canvas, 110, 150, 220, '#fff0c0', 0.45) : ''}${peak(90, 300, 330, far)}${peak(560, 260, 360, far)}${glow(canvas, 300, 640, 400, mood.sky[2], 0.55)}${ridge([-20, 660, 90, 560, 190, 620, 330, 540, 470, 640, 620, 560], near)}${season === 'fire' ? '' : pines}`,
      front: fall(),
    };
  };

const sea: Draw = (canvas, mood) => {
  const { random } = canvas;
  const waves = range(46)
    .map((i) => {
      const y = 566 + i * 10;
      const w = 26 + random() * 130;
      const x = 430 + (random() - 0.5) * (90 + i * 16) - w / 2;
      return `<rect x="${x.toFixed(0)}" y="${y}" width="${w.toFixed(0)}" height="4" rx="2" fill="${mood.glow}" fill-opacity="${(0.3 + random() * 0.5).toFixed(2)}"/>`;
    })
    .join('');
  const rope = mix(mood.dark, '#8a5a3a', 0.25);
  return {
    back: `${sky(canvas, mood)}${moon(canvas, 430, 470, 96, mood)}${range(7)
      .map(
        (i) =>
          `<ellipse cx="${(random() * 640).toFixed(0)}" cy="${110 + i * 50}" rx="${(90 + random() * 130).toFixed(0)}" ry="${(10 + random() * 13).toFixed(0)}" fill="${lighter(mood.sky[2], 0.2)}" fill-opacity=".45"/>`,
      )
      .join('')}
      <rect y="556" width="600" height="460" fill="${canvas.linear([mix(mood.sky[2], mood.sky[1], 0.55), mix(mood.sky[0], mood.dark, 0.5)])}"/>${waves}
      <path d="M60 -10 L76 1000 h26 L84 -10Z" fill="${rope}"/><path d="M-40 130 H250" stroke="${rope}" stroke-width="14"/><path d="M-40 140 C40 180 130 180 236 138 C262 290 250 410 216 500 C130 460 30 460 -40 500Z" fill="${canvas.linear(['#fff4dd', mix('#e8cfae', mood.sky[1], 0.35)], [1, 0], [0, 1])}"/><path d="M-40 260 C50 236 170 236 248 262 M-40 380 C50 350 170 350 240 384" fill="none" stroke="${mood.dark}" stroke-opacity=".2" stroke-width="4"/>
      <path d="M96 0 L330 1000 M96 0 L420 1000" stroke="${rope}" stroke-width="4" stroke-opacity=".7"/>`,
    front: sparks(canvas, mood.glow, 12),
  };
};

const clouds: Draw = (canvas, mood) => {
  const { random } = canvas;
  const bank = (y: number, color: string, opacity: number) => {
    const puffs = range(12).map(
      (i) =>
        `<circle cx="${(i * 58 - 20 + random() * 30).toFixed(0)}" cy="${(y + random() * 40).toFixed(0)}" r="${(46 + random() * 46).toFixed(0)}"/>`,
    );
    return `<g fill="${color}" fill-opacity="${opacity}">${puffs.join('')}<rect y="${y + 30}" width="600" height="700"/></g>`;
  };
  const ship = (x: number, y: number, size: number, color: string) =>
    `<g transform="translate(${x} ${y}) scale(${size})"><path d="M-90 0 C-70 -48 70 -48 90 0 C70 48 -70 48 -90 0Z" fill="${canvas.linear([lighter(color, 0.4), color, darker(color, 0.4)])}"/><path d="M-60 -30 C-30 0 -30 0 -60 30 M0 -37 V37 M60 -30 C30 0 30 0 60 30" fill="none" stroke="${darker(color, 0.4)}" stroke-width="3"/><path d="M-34 42 L-28 62 H28 L34 42 M-90 0 l-26 -24 v48Z" fill="${mood.dark}" stroke="${mood.dark}" stroke-width="4"/></g>`;
  return {
    back: `${sky(canvas, mood)}${moon(canvas, 440, 330, 74, mood)}${ship(120, 180, 1.05, mood.accent)}${ship(520, 110, 0.5, mood.sky[1])}${bank(470, lighter(mood.sky[2], 0.3), 0.55)}${bank(570, lighter(mood.sky[2], 0.55), 0.7)}${bank(700, '#ffffff', 0.75)}`,
    front: sparks(canvas, '#ffffff', 12),
  };
};

const desert: Draw = (canvas, mood) => {
  const column = (x: number, top: number, w: number) =>
    `<rect x="${x}" y="${top}" width="${w}" height="600" fill="${canvas.linear([lighter(mood.sky[1], 0.3), mix(mood.sky[1], mood.dark, 0.5)], [1, 0], [0, 0])}"/>${range(
      3,
    )
      .map(
        (i) =>
          `<path d="M${x + (w * (i + 1)) / 4} ${top} v600" stroke="${mood.dark}" stroke-opacity=".25" stroke-width="4"/>`,
      )
      .join(
        '',
      )}<rect x="${x - 10}" y="${top - 22}" width="${w + 20}" height="24" rx="3" fill="${mix(mood.sky[1], mood.dark, 0.2)}"/>`;
  return {
    back: `${sky(canvas, mood)}${moon(canvas, 420, 270, 96, mood)}${ridge([-20, 540, 150, 470, 330, 530, 480, 460, 620, 510], mix(mood.sky[1], mood.dark, 0.2))}${column(30, 260, 66)}${column(140, 390, 54)}<rect x="0" y="222" width="214" height="36" fill="${mix(mood.sky[1], mood.dark, 0.35)}"/>${column(508, 330, 62)}
      ${ridge([-20, 700, 140, 640, 340, 700, 620, 610], canvas.linear([lighter(mood.sky[2], 0.1), mix(mood.sky[1], mood.dark, 0.35)]))}`,
    front: sparks(canvas, mood.glow, 20),
  };
};

/** The roofs of an old city at night. */
const domes: Draw = (canvas, mood) => {
  const dome = (x: number, y: number, r: number, color: string) =>
    `<path d="M${x - r} ${y} C${x - r * 1.2} ${y - r * 0.9} ${x - r * 0.3} ${y - r * 1.2} ${x} ${y - r * 1.65} C${x + r * 0.3} ${y - r * 1.2} ${x + r * 1.2} ${y - r * 0.9} ${x + r} ${y}Z" fill="${canvas.linear([lighter(color, 0.35), color], [1, 0], [0, 1])}"/><path d="M${x} ${y - r * 1.65} v-26" stroke="${mood.accent}" stroke-width="4"/><rect x="${x - r}" y="${y}" width="${r * 2}" height="700" fill="${darker(color, 0.15)}"/>${range(
      3,
    )
      .map(
        (i) =>
          `<path d="M${x - r * 0.7 + i * r * 0.55} ${y + 90} v-40 c0 -22 ${r * 0.3} -22 ${r * 0.3} 0 v40Z" fill="${mood.accent}" fill-opacity=".9"/>`,
      )
      .join('')}`;
  const tower = (x: number, y: number) =>
    `<rect x="${x - 13}" y="${y}" width="26" height="800" fill="${mix(mood.sky[1], mood.dark, 0.4)}"/><path d="M${x - 18} ${y} L${x} ${y - 56} L${x + 18} ${y}Z" fill="${mood.accent}" fill-opacity=".8"/><rect x="${x - 21}" y="${y + 60}" width="42" height="12" fill="${mix(mood.sky[1], mood.dark, 0.2)}"/>`;
  return {
    back: `${sky(canvas, mood)}${stars(canvas, 170, 620)}${glow(canvas, 460, 130, 180, mood.glow, 0.5)}<path d="M490 84 a56 56 0 1 0 22 92 a46 46 0 1 1 -22 -92Z" fill="#fff6d8"/>
      <path d="M60 120 L130 170 L190 120 L250 190 L130 170" fill="none" stroke="${mood.glow}" stroke-opacity=".5" stroke-width="2"/>${tower(66, 330)}${tower(548, 380)}${dome(150, 560, 78, mix(mood.sky[1], mood.dark, 0.25))}${dome(468, 590, 92, mix(mood.sky[1], mood.dark, 0.35))}${dome(20, 660, 84, mix(mood.sky[0], mood.dark, 0.4))}`,
    front: sparks(canvas, mood.accent, 20),
  };
};

/** A street of arches in the sun. */
const arches: Draw = (canvas, mood) => {
  const stone = mix('#f0d3a4', mood.sky[1], 0.2);
  const row = (y: number, w: number) =>
    range(Math.ceil(640 / w))
      .map(
        (i) =>
          `<path d="M${i * w + 16} ${y + 250} v-150 c0 ${-w * 0.55} ${w - 32} ${-w * 0.55} ${w - 32} 0 v150Z" fill="${canvas.linear([darker(mood.dark, 0.1), mix(mood.dark, mood.accent, 0.35)])}"/><path d="M${i * w + 16} ${y + 250} v-150 c0 ${-w * 0.55} ${w - 32} ${-w * 0.55} ${w - 32} 0 v150" fill="none" stroke="${lighter(stone, 0.3)}" stroke-width="9"/>`,
      )
      .join('');
  return {
    back: `${sky(canvas, mood)}${glow(canvas, 480, 90, 300, mood.glow, 0.9)}<rect y="210" width="600" height="800" fill="${canvas.linear([lighter(stone, 0.25), stone, darker(stone, 0.35)])}"/><rect y="196" width="600" height="24" fill="${lighter(stone, 0.4)}"/>${row(230, 150)}<rect y="490" width="600" height="18" fill="${lighter(stone, 0.35)}"/>${row(520, 150)}
      ${range(3)
        .map(
          (i) =>
            `<path d="M${i * 230 - 60} 500 h150 l26 70 h-190Z" fill="${i % 2 ? mood.accent : '#fff2da'}"/>`,
        )
        .join('')}
      <path d="M520 250 C490 130 520 40 540 0 C562 40 592 130 562 250Z" fill="#4f7a4a"/><path d="M50 250 C26 160 50 90 64 50 C80 90 104 160 80 250Z" fill="#5d8a52"/>${fill(
        canvas.linear(
          [
            [mood.glow, 0.35],
            [mood.glow, 0],
          ],
          [1, 0],
          [0.2, 0.8],
        ),
      )}`,
    front: sparks(canvas, mood.glow, 16),
  };
};

const greenhouse: Draw = (canvas, mood) => {
  const { random } = canvas;
  const bars = `<g fill="none" stroke="${lighter(mood.glow, 0.4)}" stroke-opacity=".75" stroke-width="8">${range(
    7,
  )
    .map((i) => `<path d="M${i * 100} 1000 V320 Q${i * 100 * 0.6 + 120} 120 300 -30"/>`)
    .join('')}<path d="M0 330 H600 M0 560 H600 M40 200 H560"/></g>`;
  const leaves = range(60)
    .map((i) => {
      const side = i % 2 ? 1 : 0;
      const [x, y] = [side ? 600 - random() * 210 : random() * 210, 330 + random() * 640];
      const color = mix(i % 3 ? '#3f8a58' : '#79b46a', mood.dark, random() * 0.45);
      return `<path transform="translate(${x.toFixed(0)} ${y.toFixed(0)}) rotate(${(random() * 160 - 80).toFixed(0)}) scale(${(0.7 + random()).toFixed(2)})" d="M0 40 C-32 10 -26 -40 0 -66 C26 -40 32 10 0 40Z" fill="${color}"/>`;
    })
    .join('');
  const blooms = range(16)
    .map((i) => {
      const x = i % 2 ? 600 - random() * 180 : random() * 180;
      return `<circle cx="${x.toFixed(0)}" cy="${(400 + random() * 500).toFixed(0)}" r="${(12 + random() * 16).toFixed(0)}" fill="${i % 3 ? mood.accent : '#fff0dc'}" fill-opacity=".95"/>`;
    })
    .join('');
  return {
    back: `${sky(canvas, mood)}${glow(canvas, 440, 150, 340, '#ffffff', 0.75)}${bars}${leaves}${blooms}`,
    front: frame(canvas, mix('#2f7a4c', mood.dark, 0.25), mood.accent) + sparks(canvas, mood.glow, 12),
  };
};

const aurora: Draw = (canvas, mood) => {
  const ribbon = (y: number, color: string, opacity: number) =>
    `<path d="M-20 ${y + 110} C120 ${y - 60} 230 ${y + 130} 360 ${y} C450 ${y - 80} 540 ${y + 50} 620 ${y - 40} L620 ${y - 300} C520 ${y - 200} 440 ${y - 330} 350 ${y - 250} C230 ${y - 130} 130 ${y - 320} -20 ${y - 160}Z" fill="${canvas.linear(
      [
        [color, 0],
        [color, 0.35],
        [color, opacity],
      ],
    )}"/>`;
  return {
    back: `${sky(canvas, mood)}${stars(canvas, 150, 560)}${ribbon(430, '#59f2b4', 0.8)}${ribbon(340, '#7ad8ff', 0.55)}${ribbon(250, '#c08bff', 0.5)}
      <path d="M-20 620 L70 500 L130 560 L220 470 L300 580 L400 500 L480 560 L560 480 L620 560 V1000 H-20Z" fill="${canvas.linear(['#d8f4ff', mood.sky[1], mood.dark])}"/><path d="M-20 760 C140 700 420 720 620 680 V1000 H-20Z" fill="${canvas.linear(['#f2fcff', mix(mood.sky[1], '#ffffff', 0.3)])}"/>`,
    front: snow(canvas),
  };
};

const laundromat: Draw = (canvas, mood) => {
  const machine = (x: number, y: number, i: number) =>
    `<rect x="${x}" y="${y}" width="182" height="214" rx="16" fill="${canvas.linear([lighter(mood.sky[2], 0.45), mix(mood.sky[2], mood.sky[1], 0.35)])}"/><rect x="${x + 16}" y="${y + 14}" width="70" height="16" rx="8" fill="${mood.dark}" fill-opacity=".6"/><circle cx="${x + 140}" cy="${y + 22}" r="9" fill="${i % 2 ? mood.accent : '#8fe6c0'}"/>
     <circle cx="${x + 91}" cy="${y + 122}" r="74" fill="${mix(mood.dark, '#8aa0b4', 0.4)}"/><circle cx="${x + 91}" cy="${y + 122}" r="59" fill="${canvas.radial([mood.glow, mood.sky[1], mood.dark], [0.4, 0.35], 0.9)}"/>
     <path transform="rotate(${i * 47} ${x + 91} ${y + 122})" d="M${x + 50} ${y + 130} C${x + 70} ${y + 92} ${x + 110} ${y + 106} ${x + 128} ${y + 132} C${x + 110} ${y + 170} ${x + 66} ${y + 172} ${x + 50} ${y + 130}Z" fill="${[mood.accent, '#fff4dc', '#7fc4d8'][i % 3]}" fill-opacity=".85"/><path d="M${x + 52} ${y + 96} C${x + 62} ${y + 80} ${x + 76} ${y + 74} ${x + 90} ${y + 74}" fill="none" stroke="#fff" stroke-width="7" stroke-linecap="round" stroke-opacity=".7"/>`;
  const bubbles = drift(
    canvas,
    (size) =>
      `<circle r="${(size * 15).toFixed(0)}" fill="#fff" fill-opacity=".12" stroke="#fff" stroke-opacity=".7" stroke-width="2"/><circle cx="${(-size * 5).toFixed(0)}" cy="${(-size * 5).toFixed(0)}" r="${(size * 2.6).toFixed(1)}" fill="#fff" fill-opacity=".8"/>`,
    26,
  );
  return {
    back: `${sky(canvas, mood)}${range(15)
      .map((i) => machine((i % 3) * 200 + 8, Math.floor(i / 3) * 228 - 60, i))
      .join('')}${glow(canvas, 440, 120, 330, mood.glow, 0.55)}`,
    front: bubbles,
  };
};

/** A night train; the land runs past outside. */
const train: Draw = (canvas, mood) => {
  const wood = mix('#6d3c2c', mood.dark, 0.35);
  const inside = canvas.clip('<rect x="56" y="96" width="488" height="470" rx="46"/>');
  return {
    back: `${fill(canvas.linear([lighter(wood, 0.1), wood, darker(wood, 0.5)]))}${range(8)
      .map((i) => `<path d="M${i * 84} 0 V1000" stroke="${darker(wood, 0.35)}" stroke-width="4"/>`)
      .join('')}
      <g clip-path="${inside}">${sky(canvas, mood)}${stars(canvas, 90, 420)}${moon(canvas, 448, 200, 46, mood)}${ridge([-20, 430, 130, 360, 290, 420, 430, 350, 620, 410], mix(mood.sky[1], mood.dark, 0.45))}${ridge([-20, 500, 200, 460, 420, 510, 620, 470], mood.dark)}${range(
        14,
      )
        .map(
          (i) =>
            `<rect x="${(i * 97) % 600}" y="${470 + ((i * 31) % 60)}" width="24" height="5" rx="2" fill="${mood.accent}" fill-opacity=".9"/>`,
        )
        .join('')}</g>
      <rect x="56" y="96" width="488" height="470" rx="46" fill="none" stroke="#c9974f" stroke-width="13"/><path d="M56 330 H544" stroke="#c9974f" stroke-width="7"/>
      <path d="M30 70 H170 C160 260 130 430 50 600 L30 600Z M570 70 H430 C440 260 470 430 550 600 L570 600Z" fill="${canvas.linear([mood.accent, mix(mood.accent, mood.dark, 0.6)])}" fill-opacity=".95"/>${glow(canvas, 60, 180, 230, '#ffcb80', 0.7)}${glow(canvas, 540, 180, 230, '#ffcb80', 0.7)}<rect y="640" width="600" height="400" fill="${canvas.linear([mix(mood.accent, mood.dark, 0.45), mood.dark])}"/>`,
    front: sparks(canvas, '#ffd79a', 12),
  };
};

/** A row of neat houses with neat hedges. */
const suburb: Draw = (canvas, mood) => {
  const house = (x: number, color: string, roof: string) =>
    `<rect x="${x}" y="420" width="210" height="300" fill="${canvas.linear([lighter(color, 0.3), color])}"/><path d="M${x - 22} 426 L${x + 105} 290 L${x + 232} 426Z" fill="${roof}"/>${range(
      2,
    )
      .map(
        (i) =>
          `<rect x="${x + 28 + i * 98}" y="466" width="56" height="66" fill="#fff"/><rect x="${x + 34 + i * 98}" y="472" width="44" height="54" fill="${mix(mood.sky[0], '#ffffff', 0.3)}"/>`,
      )
      .join('')}<rect x="${x + 150}" y="300" width="26" height="80" fill="${darker(roof, 0.15)}"/>`;
  const { random } = canvas;
  const hedge = range(60)
    .map(
      (i) =>
        `<circle cx="${(random() * 620 - 10).toFixed(0)}" cy="${(650 + random() * 90).toFixed(0)}" r="${(28 + random() * 26).toFixed(0)}" fill="${mix('#5fae5a', '#2f7a4c', (i % 6) / 5)}"/>`,
    )
    .join('');
  return {
    back: `${sky(canvas, mood)}${glow(canvas, 470, 120, 260, '#ffffff', 0.7)}${range(5)
      .map(
        (i) =>
          `<ellipse cx="${(i * 173) % 640}" cy="${80 + ((i * 67) % 170)}" rx="${70 + ((i * 31) % 50)}" ry="24" fill="#fff" fill-opacity=".8"/>`,
      )
      .join(
        '',
      )}${house(-50, '#ffd9b0', mood.accent)}${house(190, '#f6f0e0', '#4f7f9c')}${house(430, '#ffc9c0', '#8a5a7a')}${hedge}<rect y="740" width="600" height="300" fill="#6dbb62"/>
      <g fill="#fffaf0">${range(13)
        .map((i) => `<path d="M${i * 50 - 8} 800 v-130 l15 -22 l15 22 v130Z"/>`)
        .join('')}<rect y="690" width="600" height="14"/></g>`,
    front: petals(canvas, '#ffffff', 10),
  };
};

/** A low room with a fire. */
const hearth: Draw = (canvas, mood) => {
  const wood = mix('#5b3426', mood.dark, 0.3);
  const stone = (x: number, y: number, i: number) =>
    `<rect x="${x}" y="${y}" width="78" height="42" rx="9" fill="${mix('#8a7064', mood.dark, 0.2 + ((i * 37) % 50) / 120)}"/>`;
  return {
    back: `${fill(canvas.linear([mix(wood, '#a8683f', 0.4), wood, mood.dark]))}${range(84)
      .map((i) => stone((i % 7) * 86 - (Math.floor(i / 7) % 2) * 40 + 4, Math.floor(i / 7) * 50 + 150, i))
      .join('')}
      <rect y="96" width="600" height="52" fill="${darker(wood, 0.1)}"/><rect y="96" width="600" height="6" fill="${mood.glow}" fill-opacity=".5"/><path d="M70 -10 L110 110 H168 L128 -10Z M440 -10 L480 110 H538 L498 -10Z" fill="${darker(wood, 0.2)}"/>
      <path d="M350 760 V400 C350 300 620 300 620 400 V760Z" fill="${darker(mood.dark, 0.4)}"/>${glow(canvas, 490, 620, 330, '#ff8a3a', 0.95)}<path d="M400 740 C370 620 440 600 430 500 C500 560 490 600 520 560 C560 620 590 660 570 740Z" fill="${canvas.linear(['#fff0a8', '#ffb23e', '#ff6a2c'])}"/><path d="M450 740 C440 680 470 650 476 610 C510 650 530 690 520 740Z" fill="#fff6cf"/>
      ${lantern(canvas, 90, 250, 30, '#ffb254')}${fill(
        canvas.linear([
          [mood.glow, 0],
          ['#ff9a4a', 0.28],
        ]),
      )}`,
    front: sparks(canvas, '#ffb254', 26),
  };
};

export const scenes: Record<string, Draw> = {
  library: shelves('books'),
  potions: shelves('bottles'),
  clocks: shelves('clocks'),
  city,
  window,
  forest,
  market,
  bridge,
  space,
  snow: mountains('snow'),
  maple: mountains('maple'),
  mountains: mountains('summer'),
  volcano: mountains('fire'),
  sea,
  clouds,
  desert,
  domes,
  arches,
  greenhouse,
  aurora,
  laundromat,
  train,
  suburb,
  hearth,
};

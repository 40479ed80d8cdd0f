import { animation, ellipse, fill, gradient, group, type Layer, path, rect, stroke, track } from './lottie';

/** The lit picture comes on in short bursts, then stays. */
const flicker = track(
  [0, 0],
  [5, 90, 'hold'],
  [7, 0, 'hold'],
  [12, 70, 'hold'],
  [14, 100, 'hold'],
  [17, 15, 'hold'],
  [22, 100, 'hold'],
  [24, 45, 'hold'],
  [27, 100, 'hold'],
);

const tag = (name: string, end: number, layers: Layer[]) =>
  animation({ name, size: [120, 120], rate: 29.97, frames: [0, end], layers });

const face = (color: string) => [
  group([path('M36 52 L54 62 L38 69 Z'), path('M84 52 L66 62 L82 69 Z'), fill(color)]),
  group([
    path(
      'M30 76 Q38 79 46 80 L47 89 L56 90 L56 82 Q75 83 90 76 Q87 90 77 97 L76 90 L67 91 L67 102 Q34 106 30 76 Z',
    ),
    fill(color),
  ]),
];

const halloween = tag('Frame 1597880454', 90, [
  { glow: '#FF9A3C', at: [60, 68], scale: 130, opacity: track([0, 0], [27, 0], [45, 90], [90, 75]) },
  {
    items: [
      group([path('M55 32 C55 20 60 13 72 8 L80 16 C71 20 67 25 67 32 Z'), fill('#6F7F3F')]),
      group([ellipse([30, 70], [44, 62]), ellipse([90, 70], [44, 62]), fill('#B9501F')]),
      group([ellipse([44, 70], [46, 72]), ellipse([76, 70], [46, 72]), fill('#D66A28')]),
      group([ellipse([60, 70], [44, 78]), fill('#EE8636')]),
      ...face('#54251A'),
    ],
  },
  { opacity: flicker, items: face('#FFE08A') },
]);

const flake = group([
  ...[0, 60, 120].map((turn) =>
    group(
      [
        path('M0 -19 L0 19'),
        path('M-5 -16 L0 -11 L5 -16'),
        path('M-5 16 L0 11 L5 16'),
        stroke('#FFFFFF', 2.4),
      ],
      { turn },
    ),
  ),
]);
const ball = 'M60 30 C83 30 100 47 100 70 C100 93 83 110 60 110 C37 110 20 93 20 70 C20 47 37 30 60 30 Z';

const christmas = tag('tag_H 2', 180, [
  { glow: '#FF7A66', at: [60, 70], scale: 125, opacity: track([0, 0], [27, 0], [50, 80], [180, 60]) },
  {
    items: [
      group([path('M60 18 C52 18 52 6 60 6 C68 6 68 18 60 18'), stroke('#D8A24A', 4)]),
      group([path(ball), gradient([40, 34], [78, 108], '#A33A3C', '#6B1F2C')]),
      group([rect(49, 17, 22, 16, 4), fill('#E8B65A')]),
    ],
  },
  {
    opacity: flicker,
    items: [
      group([path(ball), gradient([40, 34], [78, 108], '#F0605A', '#B02E3C')]),
      group([rect(49, 17, 22, 16, 4), fill('#FFD98A')]),
      group([path('M33 62 C35 52 41 45 49 41'), stroke('#FFFFFF', 5, 70)]),
    ],
  },
  {
    clip: ball,
    items: [
      group([flake], {
        at: track([0, [50, 122]], [180, [46, 18], 'linear']),
        turn: track([0, 0], [180, 13, 'linear']),
        scale: 105,
      }),
      group([flake], {
        at: track([0, [76, 150]], [180, [78, 46], 'linear']),
        turn: track([0, 0], [180, -18, 'linear']),
        scale: 80,
        opacity: 80,
      }),
    ],
  },
]);

const heart =
  'M60 106 C24 80 10 62 12 42 C14 24 28 14 42 16 C50 17 56 22 60 30 C64 22 70 17 78 16 C92 14 106 24 108 42 C110 62 96 80 60 106 Z';

const valentines = tag('tag_H 2', 180, [
  {
    glow: '#FF6F87',
    at: [60, 58],
    scale: 130,
    opacity: track([0, 0], [27, 0], [50, 90], [115, 50], [180, 85]),
  },
  { items: [group([path(heart), gradient([30, 16], [84, 100], '#9C4844', '#5E2433')])] },
  {
    opacity: flicker,
    items: [
      group([path(heart), gradient([30, 16], [84, 100], '#FF8A94', '#D93A5E')]),
      group([path('M25 46 C25 36 31 29 40 28'), stroke('#FFFFFF', 6, 75)]),
    ],
  },
]);

export const tags = {
  Halloween2025TagAnimation: halloween,
  Christmas2025TagAnimation: christmas,
  Valentines2026TagAnimation: valentines,
};

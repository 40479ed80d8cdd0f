import {
  animation,
  ellipse,
  fill,
  gradient,
  group,
  type Layer,
  type Point,
  path,
  rect,
  stroke,
  track,
} from './lottie';
import { flash, glint, heart, polar, scattered, white } from './shapes';

const gold = '#F3A231';

const levelLock = animation({
  name: 'lock',
  size: [48, 48],
  rate: 60,
  frames: [159, 234],
  layers: [
    {
      opacity: track([223, 100], [233, 0]),
      items: [
        group([path('M16 26 L16 20 C16 9 32 9 32 20 L32 26'), stroke(gold, 4.5)], {
          anchor: [32, 25],
          at: track([159, [32, 25]], [168, [32, 23], 'out']),
          turn: track([166, 0], [181, 26, 'back']),
        }),
        group([rect(9, 24, 30, 21, 6), fill(gold)]),
        group([ellipse([24, 32], 6), fill('#34212A')]),
        group([path('M24 33 L24 38'), stroke('#34212A', 3)]),
        ...['M7 16 L3 13', 'M12 9 L10 4'].map((line, index) =>
          group([path(line), stroke(gold, 2.5)], {
            opacity: track([170, 0], [174 + index * 3, 100], [184 + index * 3, 100], [194 + index * 3, 0]),
          }),
        ),
      ],
    },
  ],
});

const HOP = 117;
/** The same movement at every hop of the surprise box, until the end of its 703 frames. */
const hops = <T extends number | Point>(...keys: [number, T][]): [number, T][] =>
  Array.from({ length: 6 }, (_, hop) => keys.map(([t, value]): [number, T] => [t + hop * HOP, value])).flat();

const mysteryCard = animation({
  name: 'card 2',
  size: [204, 219],
  rate: 25,
  frames: [0, 703],
  layers: [
    {
      glow: '#FFB877',
      at: [102, 112],
      scale: track(...hops([0, 170], [30, 215], [70, 170])),
      opacity: track(...hops([0, 45], [30, 100], [70, 45])),
    },
    {
      // The light that the lid lets out.
      opacity: track(...hops([12, 0], [24, 90], [44, 90], [56, 0])),
      items: [
        group([
          path('M54 112 L30 34 L174 34 L150 112 Z'),
          gradient([102, 112], [102, 40], '#FFD9A0', '#7A4048'),
        ]),
      ],
    },
    {
      anchor: [102, 190],
      at: [102, 190],
      scale: track(...hops<Point>([0, [100, 100]], [6, [105, 93]], [14, [97, 104]], [22, [100, 100]])),
      items: [
        group([rect(42, 106, 120, 86, 10), gradient([42, 106], [162, 192], '#B5564F', '#6A2C38')]),
        group([rect(92, 106, 20, 86), fill('#F0BE7A')]),
      ],
    },
    {
      anchor: [150, 108],
      at: track(...hops<Point>([6, [150, 108]], [20, [152, 84]], [46, [152, 84]], [58, [150, 108]])),
      turn: track(...hops([6, 0], [20, 13], [32, 9], [46, 13], [58, 0])),
      items: [
        group([
          path(
            'M102 84 C78 84 66 58 80 54 C92 51 100 70 102 84 C104 70 112 51 124 54 C138 58 126 84 102 84 Z',
          ),
          stroke('#F0BE7A', 8),
        ]),
        group([rect(34, 82, 136, 28, 8), gradient([34, 82], [170, 110], '#CC6A60', '#843942')]),
        group([rect(92, 82, 20, 28), fill('#FFD89C')]),
      ],
    },
    ...[0, 1, 2, 3, 4, 5].flatMap((hop) => [
      flash([44, 62], hop * HOP + 24, 150, '#FFE9CC', 26),
      flash([166, 50], hop * HOP + 30, 190, '#FFE9CC', 26),
      flash([102, 26], hop * HOP + 36, 130, white, 22),
    ]),
  ],
});

const ring = Array.from({ length: 12 }, (_, index) => index * 30);

const smallLevelUp = animation({
  name: 'level up',
  size: [200, 200],
  rate: 60,
  frames: [0, 96],
  layers: [
    {
      glow: '#FF9C7A',
      at: [100, 100],
      scale: track([0, 30], [26, 200, 'out'], [90, 150]),
      opacity: track([0, 0], [10, 80], [60, 60], [92, 0]),
    },
    {
      at: [100, 100],
      items: [
        group(
          [ellipse([0, 0], track([8, 40], [46, 176, 'out'])), stroke('#FFD9B8', track([8, 7], [46, 0.5]))],
          {
            opacity: track([6, 0], [10, 90], [46, 0]),
          },
        ),
        ...ring.map((turn, index) =>
          group(
            [
              group([path(index % 2 ? glint : heart), fill(index % 2 ? '#FFE3C4' : '#F08A80')], {
                at: track<Point>([8, [0, -30]], [62, [0, index % 2 ? -86 : -70], 'out']),
                scale: track([8, 0], [24, index % 2 ? 100 : 17, 'out'], [66, 0, 'in']),
              }),
            ],
            { turn },
          ),
        ),
      ],
    },
    {
      at: track<Point>([0, [100, 118]], [22, [100, 100], 'back'], [62, [100, 98]], [92, [100, 70], 'in']),
      scale: track([0, 0], [22, 88, 'back'], [34, 78], [62, 82], [92, 60, 'in']),
      opacity: track([0, 0], [8, 100], [70, 100], [92, 0]),
      items: [
        group([path(heart), gradient([-30, -36], [24, 40], '#FF9A8C', '#B23A4C')]),
        group([path('M-13 2 L0 -11 L13 2'), stroke(white, 7)]),
        group([path('M-13 17 L0 4 L13 17'), stroke(white, 7, 65)]),
      ],
    },
  ],
});

/** Pieces of paper thrown up from the middle that sail down. */
export const confetti = (name: string, size: number, colors: string[]) =>
  animation({
    name,
    size: [size, size],
    rate: 60,
    frames: [0, 150],
    layers: [
      {
        glow: colors[0]!,
        at: [size / 2, size * 0.48],
        scale: track([0, 40], [24, size * 0.95, 'out'], [80, size]),
        opacity: track([0, 0], [8, 70], [80, 0]),
      },
      ...Array.from({ length: 44 }, (_, index): Layer => {
        const start = Math.round(scattered(index) * 10);
        const top = polar([size / 2, size * 0.46], index * 137.5, size * (0.14 + 0.36 * scattered(index, 1)));
        const drift = (scattered(index, 2) - 0.5) * size * 0.2;
        const end = 100 + Math.round(scattered(index, 3) * 48);
        const spin = (scattered(index, 4) - 0.5) * 900;
        return {
          from: start,
          to: end,
          at: track<Point>(
            [start, [size / 2, size * 0.5]],
            [start + 34, top, 'out'],
            [end, [top[0] + drift, top[1] + size * 0.34], 'in'],
          ),
          turn: track([start, 0], [end, spin, 'linear']),
          scale: track<Point>(
            [start, [100, 100]],
            [start + 30, [100, 30]],
            [start + 55, [100, 100]],
            [start + 80, [100, 25]],
            [end, [100, 90]],
          ),
          opacity: track([end - 26, 100], [end, 0]),
          items: [
            group([
              index % 3 === 0
                ? ellipse([0, 0], size * 0.03)
                : rect(-size * 0.015, -size * 0.024, size * 0.03, size * 0.048, 2),
              fill(colors[index % colors.length]!),
            ]),
          ],
        };
      }),
    ],
  });

const beam = (turn: number, half: number, length: number, color: string, opacity: number) =>
  group(
    [path(`M0 0 L${-half} ${-length * 0.6} L0 ${-length} L${half} ${-length * 0.6} Z`), fill(color, opacity)],
    { turn },
  );

/** Rays that turn slowly against each other behind the crystal ball. */
const lightRays = animation({
  name: 'light_Rline2',
  size: [1125, 1125],
  rate: 60,
  frames: [0, 600],
  layers: [
    {
      at: [562.5, 562.5],
      turn: track([0, 0], [600, 50, 'linear']),
      scale: track([0, 30], [50, 100, 'out']),
      opacity: track([0, 0], [40, 100], [560, 100], [599, 0]),
      items: Array.from({ length: 12 }, (_, index) =>
        beam(index * 30, index % 2 ? 52 : 26, index % 2 ? 545 : 470, '#FFC58A', index % 2 ? 9 : 16),
      ),
    },
    {
      at: [562.5, 562.5],
      turn: track([0, 12], [600, -32, 'linear']),
      scale: track([0, 30], [60, 100, 'out']),
      opacity: track([0, 0], [50, 100], [560, 100], [599, 0]),
      items: Array.from({ length: 9 }, (_, index) => beam(index * 40, 34, 520, '#FFE9D0', 10)),
    },
    {
      glow: '#FFAE7A',
      at: [562.5, 562.5],
      scale: track([0, 200], [50, 900, 'out'], [200, 1010], [350, 900], [500, 1010], [600, 900]),
      opacity: track([0, 0], [40, 85], [560, 85], [599, 0]),
    },
    ...Array.from({ length: 34 }, (_, index) =>
      flash(
        polar([562.5, 562.5], index * 137.5, 300 + 220 * scattered(index)),
        20 + index * 16,
        170 + 220 * scattered(index, 1),
        index % 2 ? white : '#FFD9A8',
        54,
      ),
    ),
  ],
});

const orb =
  'M0 -330 C182 -330 330 -182 330 0 C330 182 182 330 0 330 C-182 330 -330 182 -330 0 C-330 -182 -182 -330 0 -330 Z';

interface Stage {
  light: string;
  deep: string;
  dark: string;
  /** What the ball shows, around its centre. */
  sign: ReturnType<typeof group>[];
}

const stages: Record<2 | 3 | 4 | 5, Stage> = {
  // Curious: one light.
  2: {
    light: '#F4CFA6',
    deep: '#8A6A8C',
    dark: '#3A2A48',
    sign: [group([path(glint), fill(white)], { scale: 1300 })],
  },
  // Drawn: a moon and its star.
  3: {
    light: '#FFC98F',
    deep: '#B0654F',
    dark: '#4A2432',
    sign: [
      group([
        path(
          'M42 -112 C-34 -104 -92 -48 -92 26 C-92 92 -36 132 24 126 C66 122 96 96 108 62 C40 86 -28 46 -22 -26 C-19 -62 8 -96 42 -112 Z',
        ),
        fill('#FFF1DC'),
      ]),
      group([path(glint), fill(white)], { at: [70, -50], scale: 420 }),
    ],
  },
  // Entangled: two rings.
  4: {
    light: '#FFB3A6',
    deep: '#B2485A',
    dark: '#4C1D34',
    sign: [
      group([ellipse([-48, 0], 170), stroke('#FFE6DC', 22)]),
      group([ellipse([48, 0], 170), stroke(white, 22)]),
      // The first ring passes over the second once.
      group([path('M-8.5 -75 C14 -62 31 -38 36 -12'), stroke('#FFE6DC', 22)]),
    ],
  },
  // Fated: a heart.
  5: {
    light: '#FFD08A',
    deep: '#D2433F',
    dark: '#571A2A',
    sign: [group([path(heart), gradient([-30, -36], [24, 40], '#FFF3E2', '#FFC08A')], { scale: 300 })],
  },
};

const crystalBall = ({ light, deep, dark, sign }: Stage) =>
  animation({
    name: 'crystal_ball',
    size: [1125, 1125],
    rate: 60,
    frames: [0, 1810],
    layers: [
      {
        glow: light,
        at: [562.5, 520],
        scale: track(
          ...[0, 1, 2, 3, 4, 5].flatMap((n): [number, number][] => [
            [n * 300, 960],
            [n * 300 + 150, 1080],
          ]),
        ),
        opacity: track([0, 0], [40, 70]),
      },
      {
        anchor: [562.5, 900],
        at: [562.5, 900],
        scale: track([0, 70], [36, 100, 'back']),
        opacity: track([0, 0], [20, 100]),
        items: [
          group([
            path('M380 800 L745 800 Q770 900 850 950 L275 950 Q355 900 380 800 Z'),
            gradient([275, 800], [850, 950], '#C98D5A', '#5E3340'),
          ]),
          group([rect(255, 940, 615, 46, 23), gradient([255, 940], [870, 986], '#E0AC74', '#7A4648')]),
        ],
      },
      {
        at: [562.5, 520],
        scale: track([0, 60], [36, 100, 'back']),
        opacity: track([0, 0], [20, 100]),
        items: [group([path(orb), gradient([-160, -300], [140, 320], deep, dark)])],
      },
      {
        // Mist that drifts round inside.
        at: [562.5, 520],
        turn: track([0, 0], [1810, 300, 'linear']),
        opacity: track([10, 0], [50, 100]),
        items: [
          group([
            path(
              'M-300 -40 C-180 -190 40 -170 120 -60 C40 -110 -150 -90 -210 60 C-250 130 -320 60 -300 -40 Z',
            ),
            fill(light, 26),
          ]),
          group([
            path('M290 60 C190 210 -30 190 -130 80 C-30 130 140 90 210 -50 C250 -110 320 -30 290 60 Z'),
            fill(light, 20),
          ]),
        ],
      },
      { glow: white, at: [562.5, 520], scale: 560, opacity: track([20, 0], [60, 45]) },
      {
        at: [562.5, 520],
        scale: track(
          [24, 0],
          [64, 100, 'back'],
          ...[1, 2, 3, 4, 5].flatMap((n): [number, number][] => [
            [n * 300, 107],
            [n * 300 + 150, 100],
          ]),
        ),
        opacity: track([24, 0], [50, 100]),
        items: sign,
      },
      {
        at: [562.5, 520],
        opacity: track([10, 0], [40, 100]),
        items: [
          group([path('M-252 -96 C-222 -176 -160 -232 -84 -256'), stroke(white, 26, 70)]),
          group([path('M-268 -22 L-269 -14'), stroke(white, 26, 70)]),
          group([path('M70 296 C170 270 250 196 284 106'), stroke(light, 14, 45)]),
        ],
      },
      ...Array.from({ length: 24 }, (_, index) =>
        flash(
          polar([562.5, 520], index * 137.5, 180 + 250 * scattered(index)),
          60 + index * 72,
          200 + 260 * scattered(index, 2),
          '#FFF1DC',
          60,
        ),
      ),
    ],
  });

const FOLDS = 7;
const curtain = (side: -1 | 1): Layer => ({
  at: track<Point>([501, [0, 0]], [520, [side * 640, 0], 'in']),
  items: [
    ...Array.from({ length: FOLDS }, (_, index) => {
      const width = 570 / FOLDS;
      const left = side < 0 ? index * width - 7 : 562 + index * width;
      return group([
        rect(left, -10, width + 1.5, 2456),
        gradient([left, 0], [left + width, 0], '#6A2C3A', '#8C414A', '#4A2030'),
      ]);
    }),
    group([
      rect(side < 0 ? 540 : 562.5, -10, 22.5, 2456),
      gradient([540, 0], [585, 0], '#C98D5A', '#F3C98F', '#C98D5A'),
    ]),
  ],
});

/** Curtains with a seal that lights up, breaks and lets them part. */
const mysteryMask = animation({
  name: 'mask_全局',
  size: [1125, 2436],
  rate: 25,
  frames: [401, 521],
  layers: [
    curtain(-1),
    curtain(1),
    {
      glow: '#FFC58A',
      at: [562.5, 1218],
      scale: track([401, 500], [440, 1000], [470, 900], [500, 2600, 'in'], [520, 3600]),
      opacity: track([401, 0], [430, 70], [470, 60], [500, 100], [508, 100], [520, 0]),
    },
    {
      at: [562.5, 1218],
      scale: track(
        [404, 0],
        [422, 100, 'back'],
        [450, 100],
        [458, 108],
        [466, 100],
        [474, 110],
        [482, 100],
        [496, 150, 'in'],
      ),
      turn: track([450, 0], [456, -6], [464, 6], [472, -7], [480, 7], [488, 0]),
      opacity: track([404, 0], [410, 100], [488, 100], [497, 0]),
      items: [
        group([ellipse([0, 0], 380), gradient([-130, -150], [130, 160], '#F6CF97', '#A9683F')]),
        group([ellipse([0, 0], 312), gradient([-110, -120], [110, 130], '#B5564F', '#6A2C38')]),
        group([path(heart), fill('#FFE9CC')], { scale: 230, at: [0, 6] }),
      ],
    },
    ...Array.from({ length: 22 }, (_, index) =>
      flash(
        polar([562.5, 1218], index * 137.5, 260 + 460 * scattered(index)),
        424 + Math.round(index * 3.6),
        360 + 360 * scattered(index, 1),
        '#FFE9CC',
        18,
      ),
    ),
  ],
});

export const relationship = {
  LevelLockAnimation: levelLock,
  MysteryCardAnimation: mysteryCard,
  MysteryMaskAnimation: mysteryMask,
  SmallLevelUpAnimation: smallLevelUp,
  RewardClaimAnimation: confetti('reward', 375, ['#FFC58A', '#F08A80', '#FFE9CC', '#B5564F', '#F3A231']),
  UpgradeLightRaysAnimation: lightRays,
  UpgradeCrystalBall2Animation: crystalBall(stages[2]),
  UpgradeCrystalBall3Animation: crystalBall(stages[3]),
  UpgradeCrystalBall4Animation: crystalBall(stages[4]),
  UpgradeCrystalBall5Animation: crystalBall(stages[5]),
};

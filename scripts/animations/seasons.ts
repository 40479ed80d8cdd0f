import {
  animation,
  ellipse,
  fill,
  gradient,
  group,
  type Layer,
  type Point,
  path,
  stroke,
  track,
} from './lottie';
import { confetti } from './relationship';
import { flash, glint, heart, polar, scattered, white } from './shapes';

/** Everything of the egg smash stands on one stage, a phone's screen drawn twice as large. */
const stage: Point = [750, 1624];
const middle = 375;
/** Where the shell breaks, and where the ears are rooted. */
const CRACK = 950;
const ROOT = 800;

const shell =
  'M375 772 C470 772 530 900 530 1010 C530 1112 462 1180 375 1180 C288 1180 220 1112 220 1010 C220 900 280 772 375 772 Z';
const zigzag = [220, 262, 300, 342, 384, 424, 466, 500, 530].map(
  (x, index): Point => [x, CRACK + (index % 2 ? -22 : 14)],
);
const crack = zigzag.map(([x, y]) => `L${x} ${y}`).join(' ');
const upper = `M0 0 L750 0 L750 ${CRACK} ${[...zigzag]
  .reverse()
  .map(([x, y]) => `L${x} ${y}`)
  .join(' ')} L0 ${CRACK} Z`;
const lower = `M0 ${CRACK} ${crack} L750 ${CRACK} L750 1624 L0 1624 Z`;

const egg = [
  group([path(shell), gradient([280, 780], [480, 1180], '#FFF4E4', '#E7C3A8')]),
  group([
    path('M236 918 Q270 890 305 918 Q340 946 375 918 Q410 890 445 918 Q480 946 514 918'),
    stroke('#D9857A', 14),
  ]),
  group([
    path('M222 1040 Q260 1012 298 1040 Q336 1068 375 1040 Q413 1012 452 1040 Q490 1068 528 1040'),
    stroke('#B5564F', 16),
  ]),
  ...[-1, 0, 1].map((side) =>
    group([ellipse([middle + side * 88, 982], 34), fill(side ? '#F0BE7A' : '#D9857A')]),
  ),
  ...[-1, 1].map((side) => group([ellipse([middle + side * 52, 1110], 26), fill('#F0BE7A')])),
  group([path('M282 862 C296 832 314 812 336 802'), stroke(white, 12, 80)]),
];

const ear = (side: -1 | 1) =>
  group(
    [
      group([
        path('M-34 10 C-62 -90 -50 -224 0 -236 C50 -224 62 -90 34 10 Z'),
        gradient([0, -236], [0, 10], '#FFF4E4', '#EBCDB6'),
      ]),
      group([
        path('M-16 -14 C-34 -90 -26 -186 0 -196 C26 -186 34 -90 16 -14 Z'),
        gradient([0, -196], [0, -10], '#F0A79B', '#D9857A'),
      ]),
    ],
    { at: [middle + side * 54, ROOT], turn: side * 11 },
  );

const ears: Layer['items'] = [ear(-1), ear(1)];

const halo = (opacity: Layer['opacity'], scale: Layer['scale'] = 760): Layer => ({
  glow: '#FFC79A',
  at: [middle, 960],
  scale,
  opacity,
});

const eggAppears = animation({
  name: '出现动画 2',
  size: stage,
  rate: 60,
  frames: [0, 158],
  layers: [
    halo(track([18, 0], [60, 70])),
    {
      anchor: [middle, 1180],
      at: [middle, 1190],
      scale: track<Point>(
        [0, [20, 100]],
        [30, [100, 100]],
        [38, [118, 100]],
        [50, [92, 100]],
        [62, [100, 100]],
      ),
      opacity: track([0, 0], [30, 45]),
      items: [group([ellipse([middle, 1182], [300, 34]), fill('#1D1418')])],
    },
    {
      anchor: [middle, ROOT],
      at: track<Point>([30, [middle, ROOT + 40]], [62, [middle, ROOT + 40]], [64, [middle, ROOT]]),
      scale: track<Point>(
        [58, [60, 0]],
        [84, [100, 100], 'back'],
        [112, [100, 100]],
        [122, [96, 110]],
        [132, [102, 96]],
        [142, [100, 100]],
      ),
      turn: track([84, 0], [92, 5], [100, -5], [108, 0]),
      opacity: track([57, 0], [58, 100]),
      items: ears,
    },
    {
      anchor: [middle, 1180],
      at: track<Point>(
        [0, [middle, 300]],
        [30, [middle, 1180], 'in'],
        [42, [middle, 1112], 'out'],
        [54, [middle, 1180], 'in'],
      ),
      scale: track<Point>(
        [28, [100, 100]],
        [34, [112, 88]],
        [42, [97, 104]],
        [54, [100, 100]],
        [59, [105, 95]],
        [68, [100, 100]],
      ),
      opacity: track([0, 0], [10, 100]),
      items: egg,
    },
    flash([150, 820], 92, 420),
    flash([612, 900], 104, 360, white),
    flash([590, 640], 114, 300),
  ],
});

const shake = track(
  ...Array.from({ length: 12 }, (_, index): [number, number] => [4 + index * 4, index % 2 ? -2.4 : 2.4]),
  [54, 0],
);

const eggOpens = animation({
  name: '过程动画 2',
  size: stage,
  rate: 60,
  frames: [0, 102],
  layers: [
    halo(track([0, 70], [54, 80], [64, 100]), track([0, 760], [50, 820], [72, 1350, 'out'], [101, 1250])),
    { items: [group([ellipse([middle, 1192], [300, 34]), fill('#1D1418')])], opacity: 45 },
    {
      // Light out of the open shell.
      from: 50,
      opacity: track([50, 0], [64, 85], [101, 75]),
      items: [-34, -17, 0, 17, 34].map((turn) =>
        group([path('M0 0 L-58 -360 L0 -560 L58 -360 Z'), fill('#FFE0B4', 20)], { at: [middle, 980], turn }),
      ),
    },
    {
      from: 52,
      clip: lower,
      items: [group([path(shell), fill('#7A3E44')]), ...egg],
    },
    {
      anchor: [middle, CRACK],
      at: track<Point>([52, [middle, CRACK]], [80, [middle, 770], 'out'], [101, [middle, 740]]),
      turn: track([52, 0], [80, -13, 'out'], [101, -11]),
      opacity: track([78, 100], [100, 0]),
      items: [
        group(ears, {
          anchor: [middle, ROOT],
          scale: track<Point>([0, [100, 100]], [40, [90, 122]], [52, [88, 126]], [60, [100, 100], 'out']),
        }),
      ],
    },
    {
      anchor: [middle, CRACK],
      at: track<Point>([52, [middle, CRACK]], [80, [middle, 770], 'out'], [101, [middle, 740]]),
      turn: track([52, 0], [80, -13, 'out'], [101, -11]),
      opacity: track([78, 100], [100, 0]),
      clip: upper,
      from: 52,
      items: egg,
    },
    { to: 52, anchor: [middle, 1180], turn: shake, items: egg },
    {
      to: 54,
      items: [
        ...[0, 1, 2].map((part) =>
          group(
            [
              path(
                `M${zigzag
                  .slice(part * 3, part * 3 + 4)
                  .map((point) => point.join(' '))
                  .join(' L')}`,
              ),
              stroke('#6A2C38', 6),
            ],
            { opacity: track([16 + part * 10, 0], [20 + part * 10, 100]) },
          ),
        ),
      ],
    },
    ...Array.from({ length: 14 }, (_, index) =>
      flash(
        polar([middle, 900], index * 137.5, 120 + 240 * scattered(index)),
        54 + index * 2,
        260 + 280 * scattered(index, 1),
        index % 2 ? white : '#FFE3C4',
        30,
      ),
    ),
  ],
});

/** What lay in the egg rises out of the light, turns a little and stays. */
const result = (name: string, light: string, prize: Layer['items']) =>
  animation({
    name,
    size: stage,
    rate: 60,
    frames: [0, 130],
    layers: [
      {
        glow: light,
        at: [middle, 860],
        scale: track([0, 500], [40, 1300, 'out'], [130, 1150]),
        opacity: track([0, 60], [30, 90]),
      },
      {
        at: [middle, 860],
        turn: track([0, 0], [130, 40, 'linear']),
        scale: track([0, 20], [40, 100, 'out']),
        opacity: track([0, 0], [30, 100]),
        items: Array.from({ length: 12 }, (_, index) =>
          group([path('M0 0 L-26 -250 L0 -420 L26 -250 Z'), fill('#FFE9CC', index % 2 ? 9 : 16)], {
            turn: index * 30,
          }),
        ),
      },
      {
        at: track<Point>(
          [0, [middle, 1060]],
          [44, [middle, 860], 'back'],
          [86, [middle, 846]],
          [130, [middle, 860]],
        ),
        scale: track([0, 20], [40, 100, 'back']),
        turn: track([0, -20], [44, 0, 'back']),
        opacity: track([0, 0], [12, 100]),
        items: prize,
      },
      ...Array.from({ length: 16 }, (_, index) =>
        flash(
          polar([middle, 860], index * 137.5, 210 + 150 * scattered(index)),
          // The last is gone before the picture stops: it would stay on the words.
          16 + index * 4,
          260 + 260 * scattered(index, 1),
        ),
      ),
    ],
  });

const smallEgg = group(egg, { anchor: [middle, 976], at: [0, 0], scale: 88 });
const gem = [
  group([
    path('M-150 -50 L-84 -130 L84 -130 L150 -50 L0 140 Z'),
    gradient([-110, -130], [90, 130], '#FFC2B4', '#A8404E'),
  ]),
  group([path('M-150 -50 L-62 -50 L0 140 Z'), fill('#C9606A')]),
  group([path('M62 -50 L150 -50 L0 140 Z'), fill('#8E3345')]),
  group([path('M-84 -130 L0 -130 L-62 -50 Z'), fill('#FFDCD0')]),
  group([path('M0 -130 L84 -130 L62 -50 Z'), fill('#F0988E')]),
  group([path('M-62 -50 L62 -50 L0 -130 Z'), fill('#FFB9A8')]),
];

const petal = 'M0 -22 C16 -14 20 8 0 24 C-20 8 -16 -14 0 -22 Z';
const petalColors = ['#E0707A', '#B5414F', '#F0A79B', '#8E2F42'];

const petals = Array.from({ length: 34 }, (_, index): Layer => {
  const start = 96 + Math.round(scattered(index) * 150);
  const end = Math.min(start + 150, 376);
  const x = scattered(index, 1) * 750;
  const sway = (scattered(index, 2) - 0.5) * 260;
  return {
    from: start,
    to: end,
    at: track<Point>(
      [start, [x, -50]],
      [(start + end) / 2, [x + sway, 760], 'linear'],
      [end, [x - sway * 0.4, 1680], 'linear'],
    ),
    turn: track([start, scattered(index, 3) * 360], [end, scattered(index, 4) * 720 - 180, 'linear']),
    scale: 90 + scattered(index, 5) * 130,
    items: [group([path(petal), fill(petalColors[index % 4]!, 92)])],
  };
});

const halfHeart = (side: -1 | 1): Layer => ({
  from: 28,
  clip:
    side < 0
      ? 'M-60 -60 L0 -60 L-7 -14 L7 6 L-5 24 L0 60 L-60 60 Z'
      : 'M60 -60 L0 -60 L-7 -14 L7 6 L-5 24 L0 60 L60 60 Z',
  at: track<Point>(
    [28, [middle + side * 520, 720]],
    [84, [middle + side * 14, 760], 'out'],
    [92, [middle, 760], 'in'],
  ),
  turn: track([28, side * 40], [84, side * 5, 'out'], [92, 0, 'in']),
  scale: 560,
  opacity: track([28, 0], [44, 100], [96, 100], [98, 0]),
  items: [group([path(heart), gradient([-34, -38], [26, 42], '#E0707A', '#7C2438')])],
});

/** Two halves of a heart find each other; petals fall round it until the night takes it back. */
const valentineOpening = animation({
  name: '情人节',
  size: stage,
  rate: 60,
  frames: [28, 383],
  layers: [
    {
      glow: '#D9506A',
      at: [middle, 760],
      scale: track([28, 300], [92, 900], [112, 1900, 'out'], [240, 1600], [382, 1900]),
      opacity: track([28, 0], [90, 45], [104, 95], [340, 80], [382, 0]),
    },
    ...petals.slice(0, 17),
    halfHeart(-1),
    halfHeart(1),
    {
      from: 92,
      at: [middle, 760],
      items: [0, 10].map((delay) =>
        group([path(heart), stroke('#FFC9BE', 2.2)], {
          scale: track([92 + delay, 560], [148 + delay, 1500, 'out']),
          opacity: track([92 + delay, 90], [148 + delay, 0]),
        }),
      ),
    },
    {
      from: 92,
      at: track<Point>([92, [middle, 760]], [330, [middle, 740]], [382, [middle, 640], 'in']),
      scale: track(
        [92, 560],
        [104, 690, 'out'],
        [124, 620],
        ...[0, 1, 2].flatMap((beat): [number, number][] => [
          [150 + beat * 60, 620],
          [160 + beat * 60, 668],
          [184 + beat * 60, 620],
        ]),
        [340, 620],
        [382, 480, 'in'],
      ),
      opacity: track([336, 100], [380, 0]),
      items: [
        group([path(heart), gradient([-34, -38], [26, 42], '#FF9A94', '#B8304E')]),
        group([path('M-33 -10 C-34 -20 -28 -28 -19 -29'), stroke(white, 4.5, 80)]),
      ],
    },
    ...petals.slice(17),
    ...Array.from({ length: 26 }, (_, index) =>
      flash(
        polar([middle, 760], index * 137.5, 260 + 380 * scattered(index)),
        98 + index * 8,
        260 + 320 * scattered(index, 1),
        index % 2 ? white : '#FFD3C4',
      ),
    ),
  ],
});

/** A heart that bursts from under the finger; nothing of it stands at rest. */
const likeBurst = animation({
  name: 'like',
  size: [192, 192],
  rate: 60,
  frames: [0, 54],
  layers: [
    {
      at: [96, 96],
      items: [
        group(
          [ellipse([0, 0], track([4, 20], [34, 150, 'out'])), stroke('#FF8A94', track([4, 14], [34, 0]))],
          {
            opacity: track([2, 0], [4, 90], [34, 0]),
          },
        ),
        ...Array.from({ length: 10 }, (_, index) =>
          group(
            [
              group([path(index % 2 ? glint : heart), fill(petalColors[index % 3]!)], {
                at: track<Point>([6, [0, -24]], [48, [0, index % 2 ? -84 : -70], 'out']),
                scale: track([6, 0], [18, index % 2 ? 110 : 19, 'out'], [50, 0, 'in']),
              }),
            ],
            { turn: index * 36 },
          ),
        ),
        group([path(heart), gradient([-34, -38], [26, 42], '#FF8A94', '#D93A5E')], {
          scale: track([0, 0], [14, 92, 'back'], [30, 74], [50, 74]),
          opacity: track([0, 0], [3, 100], [38, 100], [52, 0]),
        }),
      ],
    },
  ],
});

export const seasons = {
  EggSmashAppearAnimation: eggAppears,
  EggSmashProcessAnimation: eggOpens,
  EggResultAnimation: result('egg', '#FFC79A', [smallEgg]),
  GemResultAnimation: result('gem', '#FF9A8C', gem),
  EggHuntCelebrationAnimation: confetti('egg hunt', 360, [
    '#FFE3C4',
    '#F0A79B',
    '#F0BE7A',
    '#B9C79A',
    '#D9857A',
  ]),
  ValentineOpeningSceneAnimation: valentineOpening,
  LikeBurstAnimation: likeBurst,
};

/*
 * Holds the hairstyles as coordinate data and turns hair into SVG markup. A lock is a pair of
 * lines, which `drawLocks` fills and covers with random strands and glints; curly hair is a flat
 * list of circles for `drawCurls`, mostly laid out by `arc`. `drawBeard` builds its locks from the
 * head's measures and sends them through `drawLocks` too. Strands and curl rotation take numbers
 * from `canvas.random` in drawing order, so adding or moving a lock changes which numbers the
 * later ones receive.
 */
import { type Canvas, darker, lighter, mix } from '../Canvas';
import { band, between, curve, mirror, type Points, part } from '../paths';

/** Hair that flows between two lines, from the root to the tip. */
export type Lock = [Points, Points];

/**
 * Returns the given locks first and their mirror images after them, so the mirrored side is
 * painted on top where the two meet. Styles can then describe one side only.
 */
const both = (...locks: Lock[]): Lock[] => [...locks, ...locks.map(([a, b]): Lock => [mirror(a), mirror(b)])];

export function drawLocks(canvas: Canvas, locks: Lock[], color: string): string {
  // Taken off the canvas and called on its own, so `random` must work without `this`.
  const { random } = canvas;
  const shine = mix(color, '#fff0d6', 0.55);
  return locks
    .map(([a, b]) => {
      // Index of the last point, which is also the length of the scale on which `part` cuts a
      // strand.
      const last = a.length / 2 - 1;
      // Distance between matching points of the two lines; odd indexes hold y values and count as
      // 0. Both lines need the same number of points: a shorter second line gives NaN here, and
      // then no strands are drawn.
      const gaps = a.map((value, i) => (i % 2 ? 0 : Math.hypot(value - b[i]!, a[i + 1]! - b[i + 1]!)));
      // One step for each 8 units at the widest place, and at least 3. `longBack` is 106 wide at
      // most, which gives 13 steps and, since the loop starts at 1, 12 strands.
      const count = Math.max(3, Math.round(Math.max(...gaps) / 8));
      let strands = '';
      for (let i = 1; i < count; i += 1) {
        // The jitter is at most 0.45 of a step, so neighbouring strands do not change places and
        // `t` stays between 0 and 1, inside the lock.
        const t = (i + (random() - 0.5) * 0.9) / count;
        const strand = between(a, b, t);
        // Slightly more than half of the strands are dark, the rest light, which gives depth on
        // top of the plain fill.
        const tone = random() < 0.55 ? darker(color, 0.45) : lighter(color, 0.25);
        strands += `<path d="${curve(strand)}" stroke="${tone}" stroke-width="${(1 + random() * 3.4).toFixed(1)}" stroke-opacity="${(0.14 + random() * 0.26).toFixed(2)}"/>`;
        // The glint begins between 16 and 24 percent of the way from root to tip. Because all
        // strands share this range, the glints line up as a band of shine across the lock.
        const start = last * (0.16 + random() * 0.08);
        // The sine makes glints longest in the middle of the lock, up to 22 percent of its length,
        // and short at both edges. Even the longest ends before the halfway point.
        const long = last * (0.05 + 0.12 * Math.sin(Math.PI * t) + random() * 0.05);
        strands += `<path d="${curve(part(strand, start, start + long))}" stroke="${shine}" stroke-width="${(1.5 + random() * 3.5).toFixed(1)}" stroke-opacity="${(0.15 + random() * 0.3).toFixed(2)}"/>`;
      }
      const fill = canvas.linear([lighter(color, 0.08), color, darker(color, 0.3)]);
      // The filled band comes first, as the strands are partly transparent and need the hair
      // colour beneath them.
      return `<path d="${band(a, b)}" fill="${fill}" stroke="${darker(color, 0.4)}" stroke-width="1.6" stroke-linejoin="round"/><g fill="none" stroke-linecap="round">${strands}</g>`;
    })
    .join('');
}

/** Round curls at x, y, radius, x, y, radius … */
export function drawCurls(canvas: Canvas, curls: number[], color: string): string {
  // One gradient serves all curls of the call. It turns with each curl's group, so the bright spot
  // points in a different direction from curl to curl.
  const fill = canvas.radial([lighter(color, 0.24), color, darker(color, 0.35)], [0.62, 0.3], 0.75);
  let markup = '';
  // Reads three numbers at a time, so the length of the list must be a multiple of three.
  for (let i = 0; i < curls.length; i += 3) {
    const [x, y, r] = [curls[i]!, curls[i + 1]!, curls[i + 2]!];
    const turn = canvas.random() * 360;
    // The curl is drawn with radius 1 and scaled up, which is why the line widths are so small: a
    // width of .1 becomes 2.8 at radius 28.
    markup += `<g transform="translate(${x} ${y}) rotate(${turn.toFixed(0)}) scale(${r})"><circle r="1" fill="${fill}"/><path d="M-.7 .1 C-.6 -.8 .7 -.8 .6 .1 C.5 .7 -.3 .6 -.3 .05 C-.3 -.3 .2 -.3 .2 0" fill="none" stroke="${darker(color, 0.5)}" stroke-width=".1" stroke-opacity=".55" stroke-linecap="round"/><path d="M-.35 -.62 C0 -.85 .5 -.7 .68 -.3" fill="none" stroke="${mix(color, '#fff0d6', 0.5)}" stroke-width=".12" stroke-opacity=".5" stroke-linecap="round"/></g>`;
  }
  return markup;
}

/** Curls around an arc, in rows from the inside out. */
function arc(
  from: number,
  to: number,
  rows: [rx: number, ry: number, size: number, count: number][],
  y = -30,
) {
  // Rows come out in the order given, and later ones cover earlier ones. The styles below list the
  // widest row first, so the curls nearer the face lie on top.
  return rows.flatMap(([rx, ry, size, count]) =>
    Array.from({ length: count }, (_, i) => {
      // Degrees run from 0 on the right over 90 at the top. Dividing by `count - 1` puts a curl on
      // both ends, so a row needs at least two. The first `cropped` row spreads 26 curls from -6
      // to 186, a step of 7.68 degrees.
      const angle = ((from + ((to - from) * i) / (count - 1)) * Math.PI) / 180;
      // y is subtracted because SVG's y axis points down. The size varies without chance,
      // repeating the factors 0.9, 1, 1.1, 0.95 and 1.05.
      return [Math.cos(angle) * rx, y - Math.sin(angle) * ry, size * (0.9 + ((i * 7) % 5) * 0.05)];
    }).flat(),
  );
}

/**
 * Every layer is optional, and a style may mix locks and curls. The caller must paint the back
 * layers before the head and the front ones after it, as a single string could not lie on both
 * sides of the face.
 */
export interface Hairstyle {
  /** Behind head and shoulders. */
  back?: Lock[];
  /**
   * Flat triples of x, y and radius, ready for `drawCurls`; `curls` has the same form.
   */
  backCurls?: number[];
  /** Over the forehead and the sides of the face. */
  front?: Lock[];
  curls?: number[];
}

/** From the parting over the head and down past the ear; the shared top of the long styles. */
const longBack = both([
  [0, -156, -58, -152, -108, -108, -126, -20, -132, 90, -146, 190, -130, 300],
  [0, -156, -20, -110, -34, -60, -30, 0, -30, 90, -40, 190, -40, 300],
]);

/** All hair combed back from the forehead. */
const combedBack: Lock[] = both([
  [0, -158, -34, -158, -78, -140, -102, -92, -104, -40, -92, 8],
  [0, -92, -26, -94, -54, -82, -74, -58, -82, -28, -86, 8],
]);

/**
 * Coordinates are fixed and share the face's origin, so they follow neither `turn` nor `build`.
 * `longBack` and `combedBack` are used by several styles, and even a spread copies only the list
 * and not the locks, so treat them as read-only. An unlisted name gives undefined, whereas `none`
 * is a valid style without layers.
 */
export const hairstyles: Record<string, Hairstyle> = {
  longWaves: {
    back: longBack,
    front: [
      [
        [24, -158, -24, -162, -78, -138, -106, -74, -106, 0, -100, 70, -130, 140, -116, 220, -138, 300],
        [24, -106, -10, -104, -48, -84, -78, -48, -86, 6, -80, 70, -92, 140, -78, 220, -104, 292],
      ],
      [
        [16, -158, 56, -158, 94, -126, 108, -66, 108, 0, 102, 70, 128, 140, 114, 220, 132, 300],
        [16, -106, 42, -98, 66, -78, 82, -44, 88, 6, 82, 70, 96, 140, 80, 220, 102, 292],
      ],
    ],
  },
  longStraight: {
    back: longBack,
    front: both([
      [0, -158, -46, -160, -92, -126, -108, -60, -108, 20, -110, 110, -112, 210, -108, 310],
      [0, -112, -30, -100, -62, -74, -80, -36, -86, 20, -82, 110, -78, 210, -86, 300],
    ]),
  },
  bob: {
    back: both([
      [0, -156, -62, -152, -106, -110, -120, -40, -118, 40, -100, 110],
      [0, -156, -10, -90, -20, -20, -20, 40, -20, 110],
    ]),
    front: [
      [
        [-28, -154, -74, -142, -104, -86, -110, 0, -108, 60, -66, 116],
        [-28, -114, -58, -90, -78, -50, -85, 4, -84, 58, -66, 116],
      ],
      [
        [-36, -152, 20, -168, 84, -134, 110, -60, 112, 20, 110, 70, 70, 118],
        [-36, -114, 0, -88, 52, -66, 80, -36, 86, 14, 85, 62, 70, 118],
      ],
    ],
  },
  fringe: {
    back: both([
      [0, -156, -62, -152, -106, -110, -120, -40, -120, 40, -108, 128],
      [0, -156, -10, -90, -20, -20, -20, 40, -20, 128],
    ]),
    front: [
      ...both([
        [-62, -130, -96, -104, -110, -50, -112, 10, -110, 70, -84, 130],
        [-60, -70, -78, -54, -84, -20, -86, 14, -82, 70, -80, 130],
      ]),
      [
        [4, -158, -50, -156, -96, -126, -104, -74, -88, -28],
        [4, -158, -4, -130, -10, -100, -10, -70, -6, -44],
      ],
      [
        [2, -158, 54, -156, 98, -126, 104, -74, 88, -28],
        [2, -158, -2, -130, -10, -100, -10, -70, -6, -44],
      ],
    ],
  },
  sidePart: {
    front: [
      [
        [50, -150, 84, -134, 102, -92, 102, -40, 90, 14],
        [50, -96, 68, -84, 80, -54, 84, -24, 86, 10],
      ],
      [
        [-30, -146, -84, -130, -104, -84, -102, -30, -90, 14],
        [-30, -96, -62, -84, -78, -54, -84, -24, -86, 10],
      ],
      [
        [60, -138, 34, -172, -36, -176, -92, -138, -112, -64],
        [58, -94, 24, -84, -26, -84, -64, -76, -92, -44],
      ],
    ],
  },
  tousled: {
    front: [
      ...both([
        [-50, -146, -88, -128, -106, -84, -104, -34, -92, 16],
        [-50, -90, -70, -80, -80, -50, -85, -20, -87, 12],
      ]),
      [
        [30, -160, -20, -186, -80, -166, -104, -120, -116, -70],
        [40, -120, -6, -120, -50, -100, -80, -80, -116, -70],
      ],
      [
        [-20, -158, 30, -190, 84, -166, 106, -124, 112, -66],
        [-30, -120, 10, -112, 52, -104, 84, -84, 112, -66],
      ],
      [
        [-34, -150, -52, -130, -64, -104, -58, -80, -34, -52],
        [20, -154, 14, -124, -6, -98, -22, -74, -34, -52],
      ],
      [
        [-8, -154, -10, -124, 0, -98, 14, -76, 34, -60],
        [50, -150, 58, -124, 58, -98, 52, -78, 34, -60],
      ],
      [
        [24, -150, 34, -124, 50, -98, 66, -76, 88, -54],
        [78, -140, 92, -114, 96, -94, 94, -74, 88, -54],
      ],
    ],
  },
  undercut: {
    front: [
      ...both([
        [-44, -140, -84, -122, -98, -84, -96, -34, -88, 8],
        [-44, -96, -70, -82, -80, -50, -84, -20, -86, 6],
      ]),
      [
        [66, -136, 30, -186, -40, -188, -104, -140, -124, -50, -96, 20],
        [50, -98, 16, -112, -24, -100, -56, -70, -84, -30, -96, 20],
      ],
      [
        [58, -140, 20, -170, -30, -160, -64, -116, -76, -60, -62, -14],
        [54, -110, 24, -118, -8, -104, -36, -78, -56, -46, -62, -14],
      ],
    ],
  },
  combedBack: { front: combedBack },
  bun: {
    back: both([
      [0, -230, -34, -232, -56, -206, -54, -176, -30, -150],
      [0, -230, 2, -212, 2, -190, 2, -170, 0, -146],
    ]),
    front: combedBack,
  },
  messyBun: {
    backCurls: [0, -188, 44, -34, -176, 26, 36, -178, 28, 8, -220, 24, -22, -214, 20],
    front: [
      ...combedBack,
      [
        [-40, -106, -64, -70, -92, -20, -96, 40, -84, 86],
        [-30, -106, -56, -66, -80, -20, -88, 40, -84, 86],
      ],
      [
        [36, -106, 66, -74, 92, -24, 98, 30, 88, 70],
        [28, -106, 56, -68, 82, -24, 90, 30, 88, 70],
      ],
    ],
  },
  braid: {
    front: [
      ...combedBack,
      [
        [84, 0, 104, 50, 112, 110, 96, 150],
        [64, 20, 74, 60, 74, 110, 72, 150],
      ],
      ...[0, 1, 2, 3, 4].flatMap((i): Lock[] => {
        // The five links of the braid start 40 apart but are 54 to 58 long, so each covers the end
        // of the one above. The last one starts at 300 and ends at 358.
        const y = 140 + i * 40;
        // Moves each link 5 further out, from 86 to 106, so that the braid hangs at a slight
        // slant.
        const x = 86 + i * 5;
        return [
          [
            [x - 24, y, x - 30, y + 24, x - 8, y + 46, x + 8, y + 54],
            [x + 8, y - 6, x + 10, y + 18, x + 8, y + 40, x + 8, y + 54],
          ],
          [
            [x + 26, y + 4, x + 32, y + 26, x + 16, y + 50, x - 2, y + 58],
            [x - 4, y + 2, x - 4, y + 24, x - 2, y + 44, x - 2, y + 58],
          ],
        ];
      }),
    ],
  },
  ponytail: {
    back: [
      [
        [30, -150, 110, -180, 166, -120, 164, -20, 176, 70, 150, 170],
        [40, -110, 80, -110, 110, -70, 110, 0, 130, 80, 150, 170],
      ],
    ],
    front: combedBack,
  },
  locs: {
    back: both(
      ...[0, 1, 2, 3, 4, 5].map((i): Lock => {
        // Six strands from -44 to -124. The roots use only 0.4 of that, about -18 to -50, so they
        // start close together on the head and fan out below. The tips rise by 12 each, from 240
        // to 180.
        const x = -44 - i * 16;
        return [
          [x * 0.4, -150, x - 16, -110, x - 22, 0, x - 18, 120, x - 24, 240 - i * 12],
          [x * 0.4 + 14, -150, x + 4, -110, x - 2, 0, x + 2, 120, x - 6, 240 - i * 12],
        ];
      }),
    ),
    front: both(
      ...[0, 1, 2, 3].map((i): Lock => {
        // Start of the lower edge, from -112 to -82. Each further lock starts lower and is painted
        // over the one before, which layers the four across the forehead.
        const y = -112 + i * 10;
        return [
          [
            4 + i * 2,
            -158 + i * 3,
            -30 - i * 14,
            -152 + i * 10,
            -80 - i * 8,
            -110 + i * 10,
            -104,
            -40 + i * 4,
            -102 - i * 3,
            60,
          ],
          [2, y, -26 - i * 12, y + 6, -64 - i * 6, -76 + i * 12, -86, -20, -88, 60],
        ];
      }),
    ),
  },
  cropped: {
    curls: arc(-6, 186, [
      [92, 108, 13, 26],
      [80, 96, 13, 24],
      [64, 82, 13, 20],
      [44, 72, 12, 13],
    ]),
  },
  afro: {
    backCurls: arc(-24, 204, [
      [140, 160, 28, 26],
      [112, 132, 30, 22],
      [80, 100, 32, 16],
    ]),
    curls: arc(2, 178, [
      [112, 128, 20, 22],
      [94, 104, 19, 20],
      [78, 78, 15, 17],
    ]),
  },
  bigCurls: {
    backCurls: [
      ...arc(-60, 240, [
        [150, 160, 32, 26],
        [120, 130, 34, 22],
        [84, 96, 36, 16],
      ]),
      ...[-1, 1].flatMap((s) => [
        s * 124,
        150,
        34,
        s * 150,
        110,
        32,
        s * 134,
        206,
        32,
        s * 112,
        246,
        28,
        s * 100,
        190,
        30,
      ]),
    ],
    curls: [
      ...arc(8, 172, [
        [112, 128, 24, 18],
        [88, 96, 20, 15],
      ]),
      ...[-1, 1].flatMap((s) => [s * 104, -34, 22, s * 112, 6, 22, s * 116, 48, 22, s * 122, 92, 24]),
    ],
  },
  greyCurls: {
    backCurls: arc(-20, 200, [[112, 128, 28, 18]]),
    curls: arc(-8, 188, [
      [100, 114, 20, 18],
      [84, 90, 17, 17],
    ]),
  },
  receding: {
    front: both([
      [-62, -112, -92, -100, -112, -60, -110, -10, -92, 24],
      [-62, -112, -76, -84, -84, -50, -84, -14, -86, 18],
    ]),
  },
  none: {},
};

/** Hair on the chin and the cheeks; the mouth is drawn over it. */
export function drawBeard(
  canvas: Canvas,
  kind: 'full' | 'short' | 'moustache' | 'goatee',
  color: string,
  { jaw, chin, shift, width }: { jaw: number; chin: number; shift: number; width: number },
): string {
  // Two halves that start 1 unit either side of the middle. Both lines of a half end in the same
  // point, which gives the tapered tip; it reaches 46 when worn alone and 38 with other beard
  // hair.
  const moustache: Lock[] = [1, -1].map((s) => [
    [shift + s, 56, shift + s * 18, 54, shift + s * 34, 66, shift + s * (kind === 'moustache' ? 46 : 38), 78],
    [shift + s, 68, shift + s * 12, 71, shift + s * 26, 74, shift + s * (kind === 'moustache' ? 46 : 38), 78],
  ]);
  if (kind === 'moustache') return drawLocks(canvas, moustache, color);
  // One lock whose lines are its left and right edges. They meet at 18 below the chin, so the
  // strands run together to a point. `jaw` and `width` play no part here.
  if (kind === 'goatee') {
    return drawLocks(
      canvas,
      [
        ...moustache,
        [
          [shift - 26, 92, shift - 26, 112, shift - 12, chin + 8, shift, chin + 18],
          [shift + 26, 92, shift + 26, 112, shift + 12, chin + 8, shift, chin + 18],
        ],
      ],
      color,
    );
  }
  // How far the beard hangs below the chin: with a chin at 126 the full one ends at 200 and the
  // short one at 138.
  const long = kind === 'full' ? 74 : 12;
  // The first line follows the cheek and jaw just outside the face, the second runs inside and
  // passes under the mouth. `shift` is left out at the ears, halved at the jaw and full at the
  // chin, much as the head outline leans. Both lines end at x `shift`, so the two halves meet
  // without a gap.
  const half = (s: number): Lock => [
    [
      s * (width + 1),
      8,
      s * (width + 2),
      46,
      s * (jaw + (kind === 'full' ? 16 : 6)) + shift * 0.5,
      92,
      s * 40 + shift,
      chin + long * 0.7,
      shift,
      chin + long,
    ],
    [s * (width - 8), 8, s * (width - 16), 46, s * 46 + shift, 62, s * 26 + shift, 96, shift, 98],
  ];
  // The moustache comes last so that it lies over the hair on the cheeks.
  return drawLocks(canvas, [half(-1), half(1), ...moustache], color);
}

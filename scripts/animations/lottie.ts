/**
 * A few words for writing vector animations in the Lottie format by hand. Everything is listed in painting
 * order, the background first; the format itself wants it the other way round.
 */
import { glowPicture } from './glowPicture';

export type Point = [number, number];
type Curve = [number, number, number, number];

const curves = {
  linear: [0.33, 0.33, 0.67, 0.67],
  /** Starts and ends gently. */
  soft: [0.45, 0, 0.55, 1],
  /** Arrives gently. */
  out: [0.15, 0.6, 0.35, 1],
  /** Leaves gently. */
  in: [0.65, 0, 0.85, 0.4],
  /** Goes a little too far and comes back. */
  back: [0.3, 1.5, 0.6, 1],
} satisfies Record<string, Curve>;

/** "hold" keeps the value before it until its own frame. */
type Ease = keyof typeof curves | 'hold';
type Key<T> = [frame: number, value: T, ease?: Ease];

export class Track<T> {
  constructor(readonly keys: Key<T>[]) {}
}

/** A value that changes: each key names the way into it, "soft" without a name. */
export const track = <T extends number | number[] | string>(...keys: Key<T>[]): Track<T> => new Track(keys);

type Animated<T> = T | Track<T>;

const round = (value: number) => Math.round(value * 1000) / 1000;

function property<T>(value: Animated<T>, write: (value: T) => unknown = plain): object {
  if (!(value instanceof Track)) return { a: 0, k: write(value) };
  const k = value.keys.map(([t, at], index) => {
    const key = { t, s: [write(at)].flat() };
    const next = value.keys[index + 1];
    if (!next) return key;
    const ease = next[2] ?? 'soft';
    if (ease === 'hold') return { ...key, h: 1 };
    const [x1, y1, x2, y2] = curves[ease];
    return { ...key, o: { x: [x1], y: [y1] }, i: { x: [x2], y: [y2] } };
  });
  return { a: 1, k };
}

const plain = (value: unknown): unknown =>
  Array.isArray(value) ? value.map(plain) : typeof value === 'number' ? round(value) : value;

const rgb = (hex: string): number[] =>
  [1, 3, 5].map((at) => round(Number.parseInt(hex.slice(at, at + 2), 16) / 255));

/** Outlines in the language of SVG: M, L, C, Q and Z with absolute points. */
function bezier(d: string): object {
  const v: Point[] = [];
  const i: Point[] = [];
  const o: Point[] = [];
  const add = (point: Point) => {
    v.push(point);
    i.push([0, 0]);
    o.push([0, 0]);
  };
  const between = (from: Point, to: Point, part: number): Point => [
    (to[0] - from[0]) * part,
    (to[1] - from[1]) * part,
  ];
  const curve = (out: Point, into: Point, end: Point) => {
    o[o.length - 1] = out;
    add(end);
    i[i.length - 1] = into;
  };
  for (const [, command, numbers] of d.matchAll(/([MLCQ])([^MLCQZ]*)/g)) {
    const n = numbers!.match(/-?[\d.]+(e-?\d+)?/g)!.map(Number);
    for (let at = 0; at < n.length; ) {
      const point = (): Point => [n[at++]!, n[at++]!];
      const last = v.at(-1)!;
      if (command === 'C') {
        const [a, b, end] = [point(), point(), point()];
        curve(between(last, a, 1), between(end, b, 1), end);
      } else if (command === 'Q') {
        const [middle, end] = [point(), point()];
        curve(between(last, middle, 2 / 3), between(end, middle, 2 / 3), end);
      } else add(point());
    }
  }
  const closed = d.includes('Z');
  const [first, last] = [v[0]!, v.at(-1)!];
  if (closed && v.length > 1 && Math.hypot(first[0] - last[0], first[1] - last[1]) < 0.01) {
    i[0] = i.pop()!;
    o.pop();
    v.pop();
  }
  return { i: plain(i), o: plain(o), v: plain(v), c: closed };
}

export interface Transform {
  at?: Animated<Point>;
  /** The point that stands still while it turns and grows, and that `at` places. */
  anchor?: Point;
  /** Per cent. */
  scale?: Animated<number> | Animated<Point>;
  /** Degrees, clockwise. */
  turn?: Animated<number>;
  /** Per cent. */
  opacity?: Animated<number>;
}

function transform({ anchor = [0, 0], at = anchor, scale = 100, turn = 0, opacity = 100 }: Transform) {
  const both = (value: number | number[]) => plain(typeof value === 'number' ? [value, value] : value);
  return {
    o: property(opacity),
    r: property(turn),
    p: property(at),
    a: property(anchor),
    s: property(scale as Animated<number | number[]>, both),
  };
}

type Item = Record<string, unknown>;

export const path = (d: Animated<string>): Item => ({ ty: 'sh', ks: property(d, bezier) });

export const ellipse = (center: Point, size: Animated<number> | Point): Item => ({
  ty: 'el',
  p: property(center),
  s: property(size as Animated<number | number[]>, (value) =>
    plain(typeof value === 'number' ? [value, value] : value),
  ),
});

export const rect = (left: number, top: number, width: number, height: number, radius = 0): Item => ({
  ty: 'rc',
  p: property([left + width / 2, top + height / 2]),
  s: property([width, height]),
  r: property(radius),
});

export const fill = (color: string, opacity: Animated<number> = 100): Item => ({
  ty: 'fl',
  c: property(rgb(color)),
  o: property(opacity),
  r: 1,
});

export const stroke = (color: string, width: Animated<number>, opacity: Animated<number> = 100): Item => ({
  ty: 'st',
  c: property(rgb(color)),
  o: property(opacity),
  w: property(width),
  lc: 2,
  lj: 2,
});

/** Colours from one point to another, evenly spaced. */
export const gradient = (from: Point, to: Point, ...colors: string[]): Item => ({
  ty: 'gf',
  o: property(100),
  r: 1,
  t: 1,
  s: property(from),
  e: property(to),
  g: {
    p: colors.length,
    k: property(colors.flatMap((color, index) => [index / (colors.length - 1), ...rgb(color)])),
  },
});

/** Draws only a part of the lines beside it; per cent of their length. */
export const trim = (start: Animated<number>, end: Animated<number>): Item => ({
  ty: 'tm',
  s: property(start),
  e: property(end),
  o: property(0),
  m: 1,
});

/** Outlines with what paints them, or smaller groups. */
export const group = (items: Item[], place: Transform = {}): Item => {
  const drawings = items.filter(({ ty }) => ty === 'gr').reverse();
  const outlines = items.filter(({ ty }) => ['sh', 'el', 'rc'].includes(ty as string));
  const trims = items.filter(({ ty }) => ty === 'tm');
  const paints = items.filter(({ ty }) => ['fl', 'gf', 'st'].includes(ty as string)).reverse();
  return { ty: 'gr', it: [...drawings, ...outlines, ...trims, ...paints, { ty: 'tr', ...transform(place) }] };
};

export interface Layer extends Transform {
  /** Frames between which it is drawn. */
  from?: number;
  to?: number;
  /** An outline in the layer's own points outside which nothing is drawn. */
  clip?: Animated<string>;
  items?: Item[];
  /** A soft round light of this colour around the layer's own origin, 100 wide. */
  glow?: string;
}

interface Scene {
  /** The document's own name. */
  name: string;
  size: Point;
  rate: number;
  frames: [first: number, end: number];
  layers: Layer[];
}

/** The whole document, its fields in the order that the format's own exporters write. */
export function animation({ name, size, rate, frames, layers }: Scene): object {
  const glows = [...new Set(layers.flatMap(({ glow }) => glow ?? []))];
  return {
    v: '5.12.2',
    fr: rate,
    ip: frames[0],
    op: frames[1],
    w: size[0],
    h: size[1],
    nm: name,
    ddd: 0,
    assets: glows.map((color, index) => ({
      id: `image_${index}`,
      w: 100,
      h: 100,
      u: '',
      p: glowPicture(color),
      e: 1,
    })),
    layers: [...layers].reverse().map((layer, index) => {
      const { from = frames[0], to = frames[1], clip, items, glow } = layer;
      const place = glow ? { ...layer, anchor: [50, 50] as Point, at: layer.at ?? ([0, 0] as Point) } : layer;
      return {
        ddd: 0,
        ind: index + 1,
        ty: glow ? 2 : 4,
        nm: `${index + 1}`,
        sr: 1,
        ...(glow && { refId: `image_${glows.indexOf(glow)}` }),
        ks: transform(place),
        ao: 0,
        ...(clip && {
          hasMask: true,
          masksProperties: [
            { inv: false, mode: 'a', pt: property(clip, bezier), o: property(100), x: property(0) },
          ],
        }),
        ...(items && { shapes: [...items].reverse() }),
        ip: from,
        op: to,
        st: 0,
        bm: 0,
      };
    }),
    markers: [],
    props: {},
  };
}

/** Points of a line, as x, y, x, y … */
export type Points = number[];

const count = (points: Points) => points.length / 2;
const at = (points: Points, i: number): [number, number] => {
  const k = Math.max(0, Math.min(count(points) - 1, i)) * 2;
  return [points[k]!, points[k + 1]!];
};

/** Curves on from where a path stands, softly through all the points. */
function curveThrough(points: Points): string {
  let path = '';
  for (let i = 0; i < count(points) - 1; i += 1) {
    const [before, from, to, after] = [
      at(points, i - 1),
      at(points, i),
      at(points, i + 1),
      at(points, i + 2),
    ];
    const control = (a: [number, number], b: [number, number], c: [number, number], way: number) =>
      `${(b[0] + ((c[0] - a[0]) / 6) * way).toFixed(1)} ${(b[1] + ((c[1] - a[1]) / 6) * way).toFixed(1)}`;
    path += `C${control(before, from, to, 1)} ${control(from, to, after, -1)} ${to[0].toFixed(1)} ${to[1].toFixed(1)}`;
  }
  return path;
}

export const curve = (points: Points) => `M${points[0]} ${points[1]}${curveThrough(points)}`;

export function reversed(points: Points): Points {
  const result: Points = [];
  for (let i = count(points) - 1; i >= 0; i -= 1) result.push(...at(points, i));
  return result;
}

/** The area between two lines that run the same way. */
export function band(a: Points, b: Points): string {
  const back = reversed(b);
  return `${curve(a)}L${back[0]} ${back[1]}${curveThrough(back)}Z`;
}

/** A closed line, soft at its seam too. */
export function blob(points: Points): string {
  const n = count(points);
  const round = [...points.slice(-2), ...points, ...points.slice(0, 4)];
  const whole = curveThrough(round);
  // The first and last pieces only give the seam its direction.
  const pieces = whole.split('C').slice(2, n + 2);
  return `M${points[0]} ${points[1]}C${pieces.join('C')}Z`;
}

export const mirror = (points: Points): Points => points.map((value, i) => (i % 2 ? value : -value));

export const between = (a: Points, b: Points, t: number): Points =>
  a.map((value, i) => value + (b[i]! - value) * t);

/** The part of a line from one of its points to another; fractions are fine. */
export function part(points: Points, from: number, to: number): Points {
  const steps = 5;
  const result: Points = [];
  for (let s = 0; s <= steps; s += 1) {
    const where = Math.min(count(points) - 1.001, Math.max(0, from + ((to - from) * s) / steps));
    const i = Math.floor(where);
    const t = where - i;
    const [p0, p1, p2, p3] = [at(points, i - 1), at(points, i), at(points, i + 1), at(points, i + 2)];
    for (const axis of [0, 1] as const) {
      const [a, b, c, d] = [p0[axis], p1[axis], p2[axis], p3[axis]];
      result.push(
        0.5 * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t ** 2 + (3 * b - a - 3 * c + d) * t ** 3),
      );
    }
  }
  return result;
}

/** A curve through given points; between two of them it is a + b·t + c·t² + d·t³, t counted from the first. */
export interface Spline {
  xs: number[];
  pieces: [a: number, b: number, c: number, d: number][];
}

/** The smoothest curve through the points, straight at its ends. The points go from left to right. */
export function cubicSplineCoefficients(xs: number[], ys: number[]): Spline {
  const last = xs.length - 1;
  const width = (i: number) => xs[i + 1]! - xs[i]!;
  const slope = (i: number) => (ys[i + 1]! - ys[i]!) / width(i);

  // Half the curvature at every point: a tridiagonal system, solved forwards and then backwards.
  const ratio = [0];
  const rest = [0];
  for (let i = 1; i < last; i += 1) {
    const pivot = 2 * (xs[i + 1]! - xs[i - 1]!) - width(i - 1) * ratio[i - 1]!;
    ratio[i] = width(i) / pivot;
    rest[i] = (3 * (slope(i) - slope(i - 1)) - width(i - 1) * rest[i - 1]!) / pivot;
  }
  const bend = xs.map(() => 0);
  for (let i = last - 1; i > 0; i -= 1) bend[i] = rest[i]! - ratio[i]! * bend[i + 1]!;

  return {
    xs,
    pieces: ys
      .slice(0, last)
      .map((y, i) => [
        y,
        slope(i) - (width(i) * (2 * bend[i]! + bend[i + 1]!)) / 3,
        bend[i]!,
        (bend[i + 1]! - bend[i]!) / (3 * width(i)),
      ]),
  };
}

export function spline(x: number, { xs, pieces }: Spline): number {
  'worklet';
  let i = pieces.length - 1;
  while (i > 0 && x < xs[i]!) i -= 1;
  const t = x - xs[i]!;
  const [a, b, c, d] = pieces[i]!;
  return a + t * (b + t * (c + t * d));
}

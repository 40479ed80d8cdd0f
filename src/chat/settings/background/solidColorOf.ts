/** L*a*b* under the D65 white. The colour library's own works under D50, and gives other colours. */
import { colord, extend } from 'colord';
import names from 'colord/plugins/names';

extend([names]);

type Triple = [number, number, number];

const WITHOUT_COLOR = '#2B2424';
const DARKER = 36;
const PALER = 18;

const WHITE: Triple = [0.95047, 1, 1.08883];
const RGB_TO_XYZ: Triple[] = [
  [0.4124564, 0.3575761, 0.1804375],
  [0.2126729, 0.7151522, 0.072175],
  [0.0193339, 0.119192, 0.9503041],
];
const XYZ_TO_RGB: Triple[] = [
  [3.2404542, -1.5371385, -0.4985314],
  [-0.969266, 1.8760108, 0.041556],
  [0.0556434, -0.2040259, 1.0572252],
];
/** Below it, the curve of lightness is a straight line. */
const KNEE = 6 / 29;

const each = (values: Triple, change: (value: number, index: number) => number) =>
  values.map(change) as Triple;
const multiply = (matrix: Triple[], [x, y, z]: Triple) =>
  matrix.map(([a, b, c]) => a * x + b * y + c * z) as Triple;

const toLinear = (value: number) => (value <= 0.04045 ? value / 12.92 : ((value + 0.055) / 1.055) ** 2.4);
const fromLinear = (value: number) =>
  value <= 0.0031308 ? value * 12.92 : 1.055 * value ** (1 / 2.4) - 0.055;
const curve = (value: number) => (value > KNEE ** 3 ? Math.cbrt(value) : value / (3 * KNEE ** 2) + 4 / 29);
const uncurve = (value: number) => (value > KNEE ? value ** 3 : 3 * KNEE ** 2 * (value - 4 / 29));

function toLab(rgb: Triple): Triple {
  const xyz = multiply(
    RGB_TO_XYZ,
    each(rgb, (channel) => toLinear(channel / 255)),
  );
  const [x, y, z] = each(xyz, (value, axis) => curve(value / WHITE[axis]!));
  return [116 * y - 16, 500 * (x - y), 200 * (y - z)];
}

function toRgb([l, a, b]: Triple): Triple {
  const y = (l + 16) / 116;
  const xyz = each([y + a / 500, y, y - b / 200], (value, axis) => uncurve(value) * WHITE[axis]!);
  return each(multiply(XYZ_TO_RGB, xyz), (value) => Math.min(255, Math.max(0, 255 * fromLinear(value))));
}

function darker(rgb: Triple): Triple {
  const [l, a, b] = toLab(rgb);
  return toRgb([l - DARKER, a, b]);
}

function paler(rgb: Triple): Triple {
  const [l, a, b] = toLab(rgb);
  const chroma = Math.hypot(a, b);
  const kept = chroma > PALER ? 1 - PALER / chroma : 0;
  return toRgb([l, a * kept, b * kept]);
}

/** A character's colour, made dark and calm enough to read on. */
export function solidColorOf(color: string | null | undefined): string {
  const given = colord(color ?? '');
  const { a: alpha, ...rgb } = (given.isValid() ? given : colord(WITHOUT_COLOR)).toRgb();
  const [r, g, b] = paler(darker([rgb.r, rgb.g, rgb.b]));
  return colord({ r, g, b, a: alpha }).toHex();
}

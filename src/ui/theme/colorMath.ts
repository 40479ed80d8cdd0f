import { colord, extend } from 'colord';
import lab from 'colord/plugins/lab';
import names from 'colord/plugins/names';

extend([lab, names]);

type ColorText = string | null | undefined;

/** One step of `brighten` and `darken`, on a scale from 0 (black) to 100 (white) that follows the eye. */
const LIGHTNESS_STEP = 18;

function isGray(color: ColorText, level: number): boolean {
  const parsed = colord(color ?? '');
  const { r, g, b } = parsed.toRgb();
  return parsed.isValid() && r === level && g === level && b === level;
}

/** White in any notation, however transparent. */
export const isWhiteColor = (color: ColorText): boolean => isGray(color, 255);

/** Black in any notation, however transparent. */
export const isBlackColor = (color: ColorText): boolean => isGray(color, 0);

/** Red, green and blue of "#rgb" or "#rrggbb", the "#" optional. */
export function hexToRgb(hex: string): [number, number, number] {
  const { r, g, b } = colord(`#${hex.replace('#', '')}`).toRgb();
  return [r, g, b];
}

/** Any colour text with another alpha. */
export function hexToRgba(color: ColorText, alpha = 1): string {
  if (!color || color === 'transparent') return 'transparent';
  return colord(color).alpha(alpha).toHex();
}

export const brighten = (color: ColorText, amount = 2): string => shift(color, amount);

export const darken = (color: ColorText, amount = 1): string => shift(color, -amount);

function shift(color: ColorText, steps: number): string {
  if (!color || color === 'transparent') return 'transparent';
  const { l, a, b, alpha } = colord(color).toLab();
  return colord({ l: l + steps * LIGHTNESS_STEP, a, b, alpha }).toHex();
}

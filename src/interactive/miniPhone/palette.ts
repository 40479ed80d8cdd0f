import { colord, extend } from 'colord';
import a11y from 'colord/plugins/a11y';
import names from 'colord/plugins/names';

extend([a11y, names]);

const LIGHT = '#FFFFFF';
const DARK = '#111111';

export interface BubbleColors {
  ground: string;
  text: string;
}

export function getReadableTextColor(color: string): string {
  const ground = colord(color);
  return !ground.isValid() || ground.contrast(LIGHT) >= ground.contrast(DARK) ? LIGHT : DARK;
}

export const userColors: BubbleColors = { ground: LIGHT, text: DARK };

export function characterColors(primaryColor?: string | null): BubbleColors {
  const ground = primaryColor || '#91353C';
  return { ground, text: getReadableTextColor(ground) };
}

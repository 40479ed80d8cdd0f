import type { Canvas } from '../Canvas';
import { clothes, drawNeck } from './clothes';
import { extras } from './extras';
import { drawFace, type FaceLook, headShape } from './face';
import { drawBeard, drawCurls, drawLocks, hairstyles } from './hair';

export interface PersonLook extends Omit<FaceLook, 'brows'> {
  hair: string;
  hairColor: string;
  beard?: 'full' | 'short' | 'moustache' | 'goatee';
  clothes: string;
  colors: [string, string, string];
  /** What is worn on the head, with its colour. */
  wears?: Record<string, string>;
  /** Degrees by which the head leans. */
  tilt?: number;
  /** How stout: 1 is neither slim nor broad. */
  wide?: number;
}

/** A person from the head to the waist. The origin lies between the eyes; the head is about 200 high. */
export function drawPerson(canvas: Canvas, look: PersonLook): string {
  const { build, skin, hairColor, tilt = 0, wide = 1 } = look;
  const hair = hairstyles[look.hair]!;
  const head = headShape(look);
  const beard = look.beard ? drawBeard(canvas, look.beard, hairColor, head) : '';
  const lean = (markup: string) => `<g transform="rotate(${tilt} 0 130)">${markup}</g>`;
  return `<g transform="scale(${wide} 1)">${lean(drawLocks(canvas, hair.back ?? [], hairColor) + drawCurls(canvas, hair.backCurls ?? [], hairColor))}
    ${drawNeck(canvas, skin, build)}${clothes[look.clothes]!(canvas, look)}
    ${lean(
      drawFace(canvas, { ...look, brows: hairColor }, beard) +
        drawLocks(canvas, hair.front ?? [], hairColor) +
        drawCurls(canvas, hair.curls ?? [], hairColor) +
        Object.entries(look.wears ?? {})
          .map(([name, color]) => extras[name]!(canvas, color, head))
          .join(''),
    )}</g>`;
}

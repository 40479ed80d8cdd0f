import { colorOfMood, faceArea } from '../pictures/drawPicture';
import { renderPainting } from '../pictures/render';
import { drawSketch, imagineLook, type Style } from '../pictures/sketches';
import { addFile } from '../uploads/uploads';

const WIDTH = 600;

/** A portrait after a description, as a user's file, with its face as another. Both are drawn when first seen. */
export function addPortrait(owner: string, description: string, take: number, style?: Style) {
  const look = imagineLook(description, take, style);
  const draw = () => drawSketch(`${description} ${take}`, look, style);
  const area = faceArea();
  const side = Math.round(area.size * WIDTH);
  const head = { x: Math.round(area.left * WIDTH), y: Math.round(area.top * WIDTH), w: side, h: side };
  const color = colorOfMood(look.mood);
  const file = { owner, type: 'image/png', name: 'portrait.png' };
  return {
    image: addFile({ ...file, facts: { head, color } }, () => renderPainting(draw(), WIDTH)),
    face: addFile(file, () => renderPainting(draw(), 240, area)),
    color,
  };
}

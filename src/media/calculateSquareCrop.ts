export interface Rectangle {
  x: number;
  y: number;
  width: number;
  height: number;
}

/**
 * The largest square around the middle of a box that stays inside the picture and is no larger than the box's
 * longer side, in whole pixels.
 */
export function calculateSquareCrop(
  pictureWidth: number,
  pictureHeight: number,
  boxX: number,
  boxY: number,
  boxWidth: number,
  boxHeight: number,
): Rectangle {
  const x = boxX + boxWidth / 2;
  const y = boxY + boxHeight / 2;
  const half = Math.min(x, pictureWidth - x, y, pictureHeight - y, Math.max(boxWidth, boxHeight) / 2);
  const side = Math.trunc(2 * half);
  return { x: Math.trunc(x - half), y: Math.trunc(y - half), width: side, height: side };
}

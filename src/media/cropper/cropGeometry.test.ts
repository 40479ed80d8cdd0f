/*
 * Checks the crop geometry with numbers small enough to follow by hand: which pixels the frame
 * shows after moves and zooms, and where a pulled corner stops.
 */
import { centerIn, framedArea, moveCorner, movePicture, zoomPicture } from './cropGeometry';

const size = { width: 4000, height: 2000 };
const frame = { x: 50, y: 100, width: 200, height: 200 };
/**
 * Covering the frame makes the picture 400 x 200 at (-50, 100), so one unit on the stage is ten
 * pixels.
 */
const picture = centerIn(frame, size, 'cover');

test.each([
  ['at first', picture, [1000, 0, 2000]],
  ['dragged far beyond its edge', movePicture(picture, frame, 900, -900), [0, 0, 2000]],
  ['zoomed on the top left corner', zoomPicture(picture, frame, 2, 50, 100), [1000, 0, 1000]],
  ['zoomed out too far', zoomPicture(picture, frame, 0.1, 150, 200), [1000, 0, 2000]],
  ['zoomed in too far', zoomPicture(picture, frame, 100, 150, 200), [1875, 875, 250]],
])('the frame shows a part of the picture %s', (_, moved, [x, y, side]) => {
  expect(framedArea(moved, frame, size)).toEqual({ x, y, width: side, height: side });
});

// To the right the room ends at 300, before the picture's 350, so the width stops at 250. Up and
// down the picture ends with the frame, so the height can't grow.
test('a corner stays on the picture and the stage, and never crosses the opposite one', () => {
  const room = { x: 0, y: 0, width: 300, height: 500 };
  const move = (isFirst: boolean, by: number) =>
    moveCorner(frame, { isLeft: isFirst, isTop: isFirst }, by, by, picture, room);
  expect(move(true, -500)).toEqual({ x: 0, y: 100, width: 250, height: 200 });
  expect(move(false, 500)).toEqual({ x: 50, y: 100, width: 250, height: 200 });
  expect(move(true, 500)).toEqual({ x: 186, y: 236, width: 64, height: 64 });
});

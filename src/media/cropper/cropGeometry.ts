import type { Rectangle } from '#/media/calculateSquareCrop';
import type { Size } from '#/media/pictureFiles';

/** Picture and frame are both rectangles on the cropper's stage, and the picture always covers the frame. */

const MOST_ZOOM = 8;
const SMALLEST_FRAME = 64;

function clamp(value: number, least: number, most: number): number {
  'worklet';
  return Math.max(least, Math.min(most, value));
}

/** A shape in the middle of a box: as large as fits in, or as small as covers it. */
export function centerIn(box: Rectangle, shape: Size, mode: 'fit' | 'cover'): Rectangle {
  const scale = Math[mode === 'fit' ? 'min' : 'max'](box.width / shape.width, box.height / shape.height);
  const width = shape.width * scale;
  const height = shape.height * scale;
  return { x: box.x + (box.width - width) / 2, y: box.y + (box.height - height) / 2, width, height };
}

export function movePicture(picture: Rectangle, frame: Rectangle, dx: number, dy: number): Rectangle {
  'worklet';
  return {
    ...picture,
    x: clamp(picture.x + dx, frame.x + frame.width - picture.width, frame.x),
    y: clamp(picture.y + dy, frame.y + frame.height - picture.height, frame.y),
  };
}

/** What lies under the point (x, y) stays there, as far as the frame allows. */
export function zoomPicture(
  picture: Rectangle,
  frame: Rectangle,
  by: number,
  x: number,
  y: number,
): Rectangle {
  'worklet';
  const least = Math.max(frame.width / picture.width, frame.height / picture.height);
  const factor = clamp(by, least, Math.max(1, least * MOST_ZOOM));
  const zoomed = { ...picture, width: picture.width * factor, height: picture.height * factor };
  return movePicture(zoomed, frame, (picture.x - x) * (factor - 1), (picture.y - y) * (factor - 1));
}

export interface Corner {
  isLeft: boolean;
  isTop: boolean;
}

/** The frame with one corner moved. It stays on the picture and inside the room that the stage has. */
export function moveCorner(
  frame: Rectangle,
  { isLeft, isTop }: Corner,
  dx: number,
  dy: number,
  picture: Rectangle,
  room: Rectangle,
): Rectangle {
  'worklet';
  const moveEdge = (start: 'x' | 'y', length: 'width' | 'height', isFirst: boolean, by: number) => {
    const first = frame[start];
    const last = first + frame[length];
    const smallest = Math.min(SMALLEST_FRAME, frame[length]);
    if (isFirst) {
      const moved = clamp(first + by, Math.max(picture[start], room[start]), last - smallest);
      return [moved, last - moved] as const;
    }
    const limit = Math.min(picture[start] + picture[length], room[start] + room[length]);
    return [first, clamp(last + by, first + smallest, limit) - first] as const;
  };
  const [x, width] = moveEdge('x', 'width', isLeft, dx);
  const [y, height] = moveEdge('y', 'height', isTop, dy);
  return { x, y, width, height };
}

/** What the frame shows, in whole pixels of a picture of this size. */
export function framedArea(picture: Rectangle, frame: Rectangle, size: Size): Rectangle {
  const scale = size.width / picture.width;
  const width = clamp(Math.round(frame.width * scale), 1, size.width);
  const height = clamp(Math.round(frame.height * scale), 1, size.height);
  return {
    x: clamp(Math.round((frame.x - picture.x) * scale), 0, size.width - width),
    y: clamp(Math.round((frame.y - picture.y) * scale), 0, size.height - height),
    width,
    height,
  };
}

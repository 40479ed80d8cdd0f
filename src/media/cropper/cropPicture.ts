import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import type { Rectangle } from '#/media/calculateSquareCrop';
import { getImageSize, type Size, toLocalPicture } from '#/media/pictureFiles';
import { clearWithUser } from '#/stores/userData';
import { type CropFrame, useCropRequest } from './useCropRequest';

/** Of a character, a story or a role. */
export const PORTRAIT_FRAME: CropFrame = { width: 1005, height: 1787 };
export const FACE_FRAME: CropFrame = { width: 335, height: 335, isRound: true };

const FIXED_FRAME_QUALITY = 0.92;

const cancelOpenCrop = () => useCropRequest.getState().request?.answer();
clearWithUser(cancelOpenCrop);

/**
 * Opens the cropper on a local or remote picture, if it is still awaited once that has been read. Gives the file
 * of the result, or nothing when the user cancels; rejects when the picture can't be read or written.
 */
export async function cropPicture(
  address: string,
  frame: CropFrame,
  isAwaited = () => true,
): Promise<string | undefined> {
  const uri = await toLocalPicture(address);
  const size = await getImageSize(uri);
  if (!isAwaited()) return;
  cancelOpenCrop();
  const area = await new Promise<Rectangle | undefined>((answer) => {
    useCropRequest.setState({ request: { uri, size, frame, answer } });
  });
  const { request } = useCropRequest.getState();
  try {
    return area && (await cut(uri, size, area, frame));
  } finally {
    // It stays up while the file is written, and may by now show another picture.
    if (request?.size === size && useCropRequest.getState().request === request) {
      useCropRequest.setState({ request: undefined });
    }
  }
}

async function cut(uri: string, size: Size, { x, y, width, height }: Rectangle, frame: CropFrame) {
  if (frame === 'free' && width === size.width && height === size.height) return uri;
  const context = ImageManipulator.manipulate(uri).crop({ originX: x, originY: y, width, height });
  if (frame !== 'free') context.resize({ width: Math.round(frame.width), height: Math.round(frame.height) });
  const picture = await context.renderAsync();
  const compress = frame === 'free' ? 1 : FIXED_FRAME_QUALITY;
  return (await picture.saveAsync({ format: SaveFormat.JPEG, compress })).uri;
}

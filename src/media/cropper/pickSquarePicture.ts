import { canPickSquare, pickPicture } from '#/platform/files/mediaPicker';
import { cropPicture } from './cropPicture';

const SQUARE = { width: 1024, height: 1024 };

/** A square out of a picture of the gallery, or nothing when the user cancels. */
export async function pickSquarePicture(quality = 1): Promise<string | undefined> {
  const picked = await pickPicture({ square: true, quality });
  return picked && (canPickSquare ? picked.uri : cropPicture(picked.uri, SQUARE));
}

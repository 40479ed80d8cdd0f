import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import type { Size } from '#/media/pictureFiles';
import { type PickedMedia, pickPicture } from '#/platform/files/mediaPicker';

export const BACKGROUND_RATIO = 9 / 16;
const TOLERANCE = 0.01;
const QUALITY = 0.9;

/** The 9:16 middle of a picture; nothing where it has that shape already, or no known size. */
export function calcCrop({ width, height }: Size) {
  const ratio = width / height;
  if (!width || !height || Math.abs(ratio - BACKGROUND_RATIO) < TOLERANCE) return undefined;
  const kept =
    ratio > BACKGROUND_RATIO
      ? { width: Math.floor(height * BACKGROUND_RATIO), height }
      : { width, height: Math.floor(width / BACKGROUND_RATIO) };
  return {
    originX: Math.floor((width - kept.width) / 2),
    originY: Math.floor((height - kept.height) / 2),
    ...kept,
  };
}

async function normalizeAssetUri(picked: PickedMedia): Promise<string> {
  const area = calcCrop(picked);
  if (!area) return picked.uri;
  const picture = await ImageManipulator.manipulate(picked.uri).crop(area).renderAsync();
  return (await picture.saveAsync({ format: SaveFormat.JPEG, compress: QUALITY })).uri;
}

/** A picture of the gallery in the shape of a screen. Nothing when the user cancels, or it can't be read. */
export async function pickBackground(): Promise<string | undefined> {
  try {
    const picked = await pickPicture({ quality: QUALITY });
    return picked && (await normalizeAssetUri(picked));
  } catch (error) {
    console.warn('Failed to prepare a background:', error);
    return undefined;
  }
}

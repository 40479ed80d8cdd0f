import { type ImagePickerOptions, launchImageLibraryAsync } from 'expo-image-picker';
import { Platform } from 'react-native';

/**
 * The phone's gallery, or a browser's file chooser. A browser opens it only straight from a tap: call these
 * before anything is awaited. Who cancels gets nothing; a file that is neither picture nor video rejects.
 */

export interface PickedMedia {
  /** A file in the app's cache; in a browser a "blob:" address, which has no extension. */
  uri: string;
  mimeType?: string;
  fileName?: string;
  /** In bytes. */
  fileSize?: number;
  width: number;
  height: number;
}

/** Only the phone's own picker can cut a square. */
export const canPickSquare = Platform.OS !== 'web';

async function pick(options: ImagePickerOptions): Promise<PickedMedia[]> {
  // At any lesser quality Android writes pictures anew, and moving ones stand still.
  const { assets } = await launchImageLibraryAsync({ quality: 1, ...options });
  return (assets ?? []).map(({ uri, mimeType, fileName, fileSize, width, height }) => ({
    uri,
    mimeType,
    fileName: fileName ?? undefined,
    fileSize,
    width,
    height,
  }));
}

/** A browser hands over whatever was chosen, also a video or a text that is only named like a picture. */
async function pickReadablePictures(options: ImagePickerOptions): Promise<PickedMedia[]> {
  const pictures = await pick({ mediaTypes: ['images'], ...options });
  if (pictures.some(({ mimeType, width }) => mimeType?.startsWith('video/') || !(width > 0))) {
    throw new Error('This file is not a picture');
  }
  return pictures;
}

/** `square` counts where `canPickSquare` says so. */
export async function pickPicture({ square = false, quality = 1 } = {}): Promise<PickedMedia | undefined> {
  return (await pickReadablePictures({ quality, ...(square && { allowsEditing: true, aspect: [1, 1] }) }))[0];
}

/** A browser and some galleries know no limit, and give more. */
export const pickPictures = (limit: number): Promise<PickedMedia[]> =>
  pickReadablePictures({ allowsMultipleSelection: limit > 1, selectionLimit: limit });

export async function pickVideo(): Promise<PickedMedia | undefined> {
  const [video] = await pick({ mediaTypes: ['videos'] });
  if (video?.mimeType?.startsWith('image/')) throw new Error('This file is not a video');
  return video;
}

export async function pickPictureOrVideo(): Promise<PickedMedia | undefined> {
  return (await pick({ mediaTypes: ['images', 'videos'] }))[0];
}

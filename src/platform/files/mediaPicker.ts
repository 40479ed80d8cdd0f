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
  const { assets } = await launchImageLibraryAsync({ mediaTypes: ['images'], quality: 1, ...options });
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
const isPicture = ({ mimeType, width }: PickedMedia) => !mimeType?.startsWith('video/') && width > 0;

/** `square` counts where `canPickSquare` says so. */
export async function pickPicture({ square = false, quality = 1 } = {}): Promise<PickedMedia | undefined> {
  const [picked] = await pick({ quality, ...(square && { allowsEditing: true, aspect: [1, 1] }) });
  if (picked && !isPicture(picked)) throw new Error('This file is not a picture');
  return picked;
}

/** A browser and some galleries know no limit, and give more. What can't be shown is left out. */
export async function pickPictures(limit: number): Promise<{ pictures: PickedMedia[]; isWhole: boolean }> {
  const picked = await pick({ allowsMultipleSelection: limit > 1, selectionLimit: limit });
  const pictures = picked.filter(isPicture);
  return { pictures, isWhole: pictures.length === picked.length };
}

export async function pickVideo(): Promise<PickedMedia | undefined> {
  const [video] = await pick({ mediaTypes: ['videos'] });
  if (video?.mimeType?.startsWith('image/')) throw new Error('This file is not a video');
  return video;
}

export async function pickPictureOrVideo(): Promise<PickedMedia | undefined> {
  return (await pick({ mediaTypes: ['images', 'videos'] }))[0];
}

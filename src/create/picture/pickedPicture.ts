import { Image } from 'expo-image';
import type { CreateStore } from '#/create/stores/useCreateStore';
import type { UploadedFile } from '#/create/types';
import { cropPicture, PORTRAIT_FRAME } from '#/media/cropper/cropPicture';
import { isRemote } from '#/media/saveMediaToStorage';
import { inTurn } from '#/net/inTurn';
import { logFailure } from '#/net/logFailure';
import { pickPicture } from '#/platform/files/mediaPicker';
import { uploadPicture } from './pictureUploads';

/** The one picked picture of a form: the picture itself on one tab, the reference of a generation on the other. */

export const noPickedPicture = { localImage: '', uploadImage: '', uploadImageKey: '' };

/** From the gallery through the cropper into the store. Gives whether there is one now. */
export async function pickPortrait(store: CreateStore, cropFailure: string): Promise<boolean> {
  const picked = await pickPicture();
  if (!picked) return false;
  const localImage = await cropPicture(picked.uri, PORTRAIT_FRAME).catch((error) => {
    logFailure(cropFailure, error);
    return picked.uri;
  });
  if (localImage) store.setState({ ...noPickedPicture, localImage });
  return !!localImage;
}

/** The picked picture on the service, uploaded once whoever asks; nothing when it was removed meanwhile. */
export const uploadPickedPicture = (store: CreateStore, scene?: string): Promise<UploadedFile | undefined> =>
  inTurn(`picture ${store.getState().localImage}`, () => uploadUnlessThere(store, scene));

async function uploadUnlessThere(store: CreateStore, scene?: string): Promise<UploadedFile | undefined> {
  const { localImage, uploadImage, uploadImageKey, uploadLastImageKey } = store.getState();
  if (!localImage) return undefined;
  if (uploadImageKey && (uploadLastImageKey === localImage || isRemote(localImage))) {
    return { key: uploadImageKey, url: uploadImage };
  }
  const { key, url } = await uploadPicture({ originalUrl: localImage, scene });
  if (store.getState().localImage !== localImage) return undefined;
  store.setState({ uploadImage: url, uploadImageKey: key, uploadLastImageKey: localImage });
  return { key, url };
}

/** Makes a picture the one that goes on to the next page, and fetches it so that it is there at once. */
export async function choosePicture(store: CreateStore, { key, url }: UploadedFile): Promise<void> {
  const isAnother = key !== store.getState().avatarImageKey;
  store.setState({ avatarImage: url, avatarImageKey: key, ...(isAnother && { face: '' }) });
  await Image.prefetch(url).catch((error) => logFailure('Failed to prefetch the picture:', error));
}

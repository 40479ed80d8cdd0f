/*
 * Gets local pictures ready for the service and sends them through the create API. A still picture
 * is copied into the cache under a new name, compressed if it is too large, and uploaded; an
 * avatar goes through the same size check without the copy, and a GIF is sent as it is. Both hooks
 * wrap their upload in a mutation under the same key.
 */
import { uploadCharacterFace, uploadCharacterGIF, uploadCharacterGIFKey } from '#/create/createApi';
import type { UploadedFile } from '#/create/types';
import { useMutation } from '#/create/useMutation';
import { MAX_UPLOAD_IMG_SIZE, SCENE_LIST } from '#/media/mediaConstants';
import { compressImageNew, getImageDataSize } from '#/media/pictureFiles';
import { copyToCache, findCacheFile } from '#/platform/files/cacheFiles';
import { getFileType } from '#/platform/files/files';

/**
 * The limit itself still passes: only a file above MAX_UPLOAD_IMG_SIZE is compressed, and any
 * other comes back under the same uri, which uploadPicture relies on to tell the two apart.
 */
const smallEnough = async (uri: string) =>
  (await getImageDataSize(uri)) > MAX_UPLOAD_IMG_SIZE ? compressImageNew(uri) : uri;

/** Uploads a still picture. */
export async function uploadPicture({
  originalUrl,
  scene,
}: {
  originalUrl: string;
  scene?: string;
}): Promise<UploadedFile> {
  const name = `${Date.now()}.jpg`;
  await copyToCache(originalUrl, name);
  const copy = (await findCacheFile(name))!.uri;
  const file = await smallEnough(copy);
  // Unless it was written anew, the copy is a JPEG in name only.
  const contentType = file === copy ? await getFileType(originalUrl) : undefined;
  // A scene that SCENE_LIST doesn't hold is sent as undefined.
  return uploadCharacterGIF(
    file,
    SCENE_LIST.find((known) => known === scene),
    contentType,
  );
}

export function useUploadImagePrompt() {
  const { trigger, isMutating } = useMutation(uploadCharacterGIFKey, uploadPicture);
  return { triggerUpload: trigger, isMutating };
}

/**
 * Hands on the uri alone, so a GIF goes without a scene or a content type.
 */
export function useUploadGIF() {
  const { trigger, isMutating } = useMutation(uploadCharacterGIFKey, (uri: string) =>
    uploadCharacterGIF(uri),
  );
  return { triggerUploadGIF: trigger, isMutating };
}

export const uploadAvatar = async (uri: string): Promise<UploadedFile> =>
  uploadCharacterFace(await smallEnough(uri));

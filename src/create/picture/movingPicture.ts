import { getMediaExtension, isMp4MimeType } from '#/create/mediaTypes';
import { i18nKey, type TextKey } from '#/i18n/i18nKey';
import { getImageDataSize } from '#/media/pictureFiles';
import { isNameless } from '#/net/uploadFile';
import { copyToCache, findCacheFile } from '#/platform/files/cacheFiles';
import type { PickedMedia } from '#/platform/files/mediaPicker';

const LARGEST_MP4 = 20 * 1024 * 1024;

type Picked = Pick<PickedMedia, 'uri' | 'mimeType' | 'fileSize'>;

/** Why a file can't be a character's moving picture, if it can't. */
export async function findObjection({ uri, mimeType, fileSize }: Picked): Promise<TextKey | undefined> {
  const extension = getMediaExtension(uri);
  if (isMp4MimeType(mimeType) || extension === 'mp4') {
    const size = fileSize ?? (await getImageDataSize(uri));
    return size > LARGEST_MP4 ? i18nKey('Video size exceeds 20MB limit') : undefined;
  }
  const kinds = [extension, mimeType?.split('/')[1]?.toLowerCase()];
  return kinds.includes('gif') || kinds.includes('webp')
    ? undefined
    : i18nKey('Only GIF, WebP or MP4 can be selected');
}

/** Android hands a WebP over under another extension, and the upload goes by the name. */
export async function withTrueExtension({ uri, mimeType }: Picked): Promise<string> {
  if (mimeType !== 'image/webp' || isNameless(uri) || getMediaExtension(uri) === 'webp') return uri;
  const name = `${Date.now()}.webp`;
  await copyToCache(uri, name);
  return (await findCacheFile(name))!.uri;
}

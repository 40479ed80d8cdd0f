import { isNameless } from '#/net/uploadFile';
import { getFileType } from '#/platform/files/files';

export const getMediaExtension = (uri: string): string => uri.split('?')[0]!.split('.').at(-1)!.toLowerCase();

export const isVideoMimeType = (mimeType?: string | null): boolean => !!mimeType?.startsWith('video/');

export const isMp4MimeType = (mimeType?: string | null): boolean => mimeType === 'video/mp4';

export const isVideoMediaUri = (uri?: string | null): boolean => !!uri && getMediaExtension(uri) === 'mp4';

/** A file's extension. A browser's files have none: there it is the end of their content type. */
export async function getMediaKind(uri: string): Promise<string> {
  if (!isNameless(uri)) return getMediaExtension(uri);
  return (await getFileType(uri).catch(() => '')).split('/')[1] ?? '';
}

import { isNameless, uploadFile } from '#/net/uploadFile';
import type { UploadScene } from '#/net/uploadScenes';
import { getFileType } from '#/platform/files/files';

export const isLocalFileUri = (uri: string): boolean =>
  /^(file:\/\/|content:\/\/|\/)/.test(uri) || isNameless(uri);

/** The file's own name, where its address has one. An upload takes its type from the extension. */
export function getUploadFilename(uri: string, index: number, prefix: string, extension: string): string {
  const name = isNameless(uri) ? '' : uri.split('?')[0]!.split('/').at(-1)!;
  return name.includes('.') ? name : `${prefix}_${Date.now()}_${index}.${extension}`;
}

interface Options {
  maxCount: number;
  fallbackPrefix: string;
  fallbackExt: string;
}

/** Uploads those of the addresses that name a file on the device, all at once; gives their keys in order. */
export function uploadFeedbackOrReportFiles(
  uris: string[] | undefined,
  scene: UploadScene,
  { maxCount, fallbackPrefix, fallbackExt }: Options,
): Promise<string[]> {
  const files = (uris ?? []).filter(isLocalFileUri).slice(0, maxCount);
  return Promise.all(
    files.map(async (fileUri, index) => {
      const filename = getUploadFilename(fileUri, index, fallbackPrefix, fallbackExt);
      // A browser knows the type, which the made-up name would only guess.
      const contentType = isNameless(fileUri) ? await getFileType(fileUri).catch(() => '') : undefined;
      return (await uploadFile({ scene, fileUri, filename, contentType })).objectKey;
    }),
  );
}

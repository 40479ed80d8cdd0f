import { i18n } from '#/i18n/i18n';
import { type MediaKind, PhotoPermissionError, saveMediaToStorage } from '#/media/saveMediaToStorage';
import { getCacheFileName } from '#/media/useCachedVideo';
import { findVideoFile } from '#/media/videoFiles';
import { showAlert } from '#/platform/showAlert';
import { showToast } from '#/ui/toasts/showToast';

interface Saving {
  url: string;
  kind: MediaKind;
  /** How the file's name begins. */
  prefix: string;
  album?: string;
  /** What the alert says when the gallery is closed to the app. */
  plea: string;
}

/** Saves to the phone's gallery and says so. Gives false without the permission; any other failure rejects. */
export async function saveChatMedia({ url, kind, prefix, album, plea }: Saving): Promise<boolean> {
  const copy = kind === 'video' ? await findVideoFile(getCacheFileName(url)).catch(() => null) : null;
  const name = `${prefix}_${Date.now()}.${kind === 'video' ? 'mp4' : 'jpg'}`;
  try {
    await saveMediaToStorage(copy ?? url, kind, { album, name });
  } catch (error) {
    if (!(error instanceof PhotoPermissionError)) throw error;
    showAlert(i18n.t('Permission Required'), plea);
    return false;
  }
  // By then a dialog that closes with the save has made way.
  setTimeout(() => showToast({ type: 'successCompact', text1: i18n.t('Success'), topOffset: 200 }), 150);
  return true;
}

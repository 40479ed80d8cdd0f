import { uploadCharacterGIF } from '#/create/createApi';
import { i18n } from '#/i18n/i18n';
import { UploadScene } from '#/net/uploadScenes';
import { showToast } from '#/ui/toasts/showToast';

const LONGEST_WAIT_MS = 30_000;

/**
 * Uploads a card until that succeeds: again at once, then after 1, 2, 4 … seconds. Gives the function that ends
 * it; nothing is told after that.
 */
export function uploadCard(file: string, onUploaded: (url: string) => void): () => void {
  let isWanted = true;
  let timer: ReturnType<typeof setTimeout>;

  async function attempt(failures: number) {
    const uploaded = await uploadCharacterGIF(file, UploadScene.CharacterImage).catch(() => undefined);
    if (!isWanted) return;
    if (uploaded?.url) return onUploaded(uploaded.url);
    if (failures === 0) showToast({ type: 'error', text2: i18n.t('Failed to upload image') });
    const wait = failures === 0 ? 0 : Math.min(1000 * 2 ** (failures - 1), LONGEST_WAIT_MS);
    timer = setTimeout(attempt, wait, failures + 1);
  }

  void attempt(0);
  return () => {
    isWanted = false;
    clearTimeout(timer);
  };
}

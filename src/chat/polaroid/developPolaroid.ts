import { generatePolaroid, type PolaroidResult } from '#/campaigns/ball/polaroidApi';
import { reloadHistory } from '#/chat/core/chatHistoryPages';
import { isPolaroid, isReady } from '#/chat/media/mediaItems';
import { getChatStreamingCache } from '#/chatdata/state/getChatStreamingCache';
import { getMsgCache } from '#/chatdata/state/getMsgCache';
import { lastTold, sequenceNumber } from '#/chatdata/state/mergeMessages';
import type { MediaItem } from '#/chatdata/types';
import { i18n } from '#/i18n/i18n';
import { showToast } from '#/ui/toasts/showToast';
import { payOnce } from '#/wallet/payOnce';

/** After the start: by then the history may hold the polaroid that is being made. */
const EARLY_CHECKS_MS = [800, 2000, 4000, 8000, 12_000];
const FINAL_CHECKS = 3;
const BETWEEN_FINAL_CHECKS_MS = 800;

export interface Development {
  /** Settles with the service's answer. After a failure nothing of the polaroid is left in the chat. */
  answered: Promise<void>;
  /** The chat can be seen again. */
  noteMaskClosed: () => void;
  /** Ends the checks, and takes the placeholder away. */
  stop: () => void;
}

/** As the service answers, or as the history tells of it. */
type Photo = Partial<PolaroidResult> & Pick<MediaItem, 'sequence'>;

/** Asks for a polaroid, which arrives through the history, and shows a placeholder until it does. */
export function developPolaroid(chatKey: string): Development {
  const store = getMsgCache(chatKey);
  const items = () => Object.values(store.getState().messages).flatMap((row) => row.mediaItems ?? []);
  const lastNumber = lastTold(store.getState().messages);
  const { messageId, taskId } = store.getState().addPolaroidPendingMediaMessage();
  getChatStreamingCache(chatKey).getState().ask();
  let answer: Photo | undefined;
  let isStopped = false;

  /** Earlier polaroids of the chat don't count. */
  const isThisOne = (item: MediaItem) =>
    (isPolaroid(item) && sequenceNumber(item) > lastNumber) ||
    [answer?.image_url, answer?.watermark_url].some(
      (url) => url && [item.url, item.watermark_url].includes(url),
    );
  const refresh = () => reloadHistory({ chatKey, isStory: false });

  const earlyChecks = EARLY_CHECKS_MS.map((ms) => setTimeout(() => refresh().catch(() => {}), ms));
  const stopEarlyChecks = () => earlyChecks.forEach(clearTimeout);
  // Whichever load brings it, also one long after the checks.
  const stopWatching = store.subscribe(() => items().some(isThisOne) && dropPlaceholder());

  function dropPlaceholder() {
    stopWatching();
    stopEarlyChecks();
    store.getState().removePendingMediaMessage(messageId, taskId);
  }

  async function runFinalChecks() {
    stopEarlyChecks();
    for (let check = 0; check < FINAL_CHECKS && !isStopped; check += 1) {
      await refresh();
      if (items().some((item) => isThisOne(item) && isReady(item))) return;
      await new Promise((resolve) => setTimeout(resolve, BETWEEN_FINAL_CHECKS_MS));
    }
  }

  let noteMaskClosed = () => {};
  const maskClosed = new Promise<void>((resolve) => {
    noteMaskClosed = resolve;
  });

  const answered = payOnce<Photo>({
    name: `polaroid ${chatKey} after ${lastNumber}`,
    call: async () => (await generatePolaroid({ character_id: chatKey })) ?? {},
    // When only the answer was lost, the polaroid is on its way, and stands in the history.
    async list() {
      await refresh();
      // Whoever reads on in the chat meanwhile loads older ones.
      return items()
        .filter(isThisOne)
        .map(({ url, sequence }) => ({ image_url: url, sequence }));
    },
    idOf: ({ sequence }) => sequence,
  }).then(
    (result) => {
      answer = result;
      maskClosed
        .then(runFinalChecks)
        .catch(() => isStopped || showToast({ type: 'error', text2: i18n.t('Failed to refresh chat') }));
    },
    (error) => {
      dropPlaceholder();
      // The history may have brought one that was being made.
      if (!isStopped)
        store.getState().removeStalePolaroidPendingMediaMessages([], { clearAllWhenEmpty: true });
      throw error;
    },
  );

  return {
    answered,
    noteMaskClosed,
    stop() {
      isStopped = true;
      dropPlaceholder();
    },
  };
}

import { generatePolaroid, type PolaroidResult } from '#/campaigns/ball/polaroidApi';
import { reloadHistory } from '#/chat/core/chatHistoryPages';
import { isPolaroid, isReady } from '#/chat/media/mediaItems';
import { getMsgCache } from '#/chatdata/state/getMsgCache';
import { isConfirmed, sequenceNumber } from '#/chatdata/state/mergeMessages';
import type { MediaItem } from '#/chatdata/types';
import { i18n } from '#/i18n/i18n';
import { addOnce } from '#/net/sendOnce';
import { showToast } from '#/ui/toasts/showToast';
import { refreshWallet } from '#/wallet/useUserWallet';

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
  const rows = () => Object.values(store.getState().messages);
  const items = () => rows().flatMap((row) => row.mediaItems ?? []);
  const lastNumber = Math.max(0, ...[...rows().filter(isConfirmed), ...items()].map(sequenceNumber));
  const { messageId, taskId } = store.getState().addPolaroidPendingMediaMessage();
  let answer: Photo | null | undefined;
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

  const answered = addOnce<Photo | null>({
    name: `polaroid ${chatKey}`,
    call: () => generatePolaroid({ character_id: chatKey }),
    // When only the answer was lost, the polaroid is on its way, and stands in the history.
    async list() {
      await refresh();
      // Whoever reads on in the chat meanwhile loads older ones.
      return items()
        .filter(isThisOne)
        .map(({ url, sequence }) => ({ image_url: url, sequence }));
    },
    idOf: (polaroid) => polaroid?.sequence,
  }).then(
    (result) => {
      answer = result;
      void refreshWallet();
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

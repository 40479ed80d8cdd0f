import { reloadHistory } from '#/chat/core/chatHistoryPages';
import { checkLongVideoTask, createCustomLongVideo, getLongVideoTaskStatus } from '#/chatdata/chatMediaApi';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { sequenceNumber } from '#/chatdata/state/mergeMessages';
import type { ChatMessage } from '#/chatdata/types';
import { i18n } from '#/i18n/i18n';
import { lacksGems } from '#/net/apiResponse';
import { logFailure } from '#/net/logFailure';
import { requireData } from '#/net/requireData';
import { DoubtError } from '#/net/sendOnce';
import { isStillUser, useUserStore } from '#/stores/useUserStore';
import { showToast } from '#/ui/toasts/showToast';
import { payOnce } from '#/wallet/payOnce';
import { refreshWallet } from '#/wallet/useUserWallet';

/** Reels: long videos of chosen messages. The service makes them; the app follows the task, on whatever screen. */

/** Seconds until the next poll: few around the times at which reels are usually done. */
function getNextInterval(elapsed: number, isResumed: boolean): number {
  if (isResumed) return 30;
  if (elapsed < 30) return 10;
  if (elapsed < 120) return 30;
  if (elapsed < 150) return 10;
  return elapsed < 210 ? 5 : 30;
}

const isOver = (status?: string) => status === 'completed' || status === 'failed';

const isMakingReel = (chatKey: string) =>
  getChatPreloadCache(chatKey).getState().chatMediaCreateOneTimeVideoLoading;

const showFailure = (error?: unknown) =>
  showToast({
    type: 'error',
    text2:
      error instanceof DoubtError
        ? i18n.t('Operation Failed')
        : i18n.t('Video generation failed. You were not charged.'),
  });

async function pollLongVideoTask(chatKey: string, taskId: string, isResumed: boolean): Promise<void> {
  const profile = getChatPreloadCache(chatKey).getState();
  const { userId } = useUserStore.getState();
  for (let elapsed = 0; isStillUser(userId); ) {
    const task = await getLongVideoTaskStatus(taskId).catch((error) =>
      logFailure('Poll long video task error:', error),
    );
    if (task && isOver(task.status)) {
      profile.setChatMediaCreateOneTimeVideoLoading(false);
      void refreshWallet();
      if (task.status === 'failed') return showFailure();
      if (!task.video_url) return;
      profile.setLatestMedia(task.sequence ?? '', task.video_url, 'video', task.task_id ?? '', true, '');
      // The reel stands in the conversation.
      return void reloadHistory({ chatKey, isStory: false }).catch(() => {});
    }
    const seconds = getNextInterval(elapsed, isResumed);
    await new Promise((resolve) => setTimeout(resolve, seconds * 1000));
    elapsed += seconds;
  }
}

export async function generateDrama(
  chatKey: string,
  messages: ChatMessage[],
  in_activity = false,
): Promise<void> {
  if (isMakingReel(chatKey)) {
    return showToast({ type: 'error', text2: i18n.t('There is already a reel being generated.') });
  }
  const setMaking = getChatPreloadCache(chatKey).getState().setChatMediaCreateOneTimeVideoLoading;
  const { userId } = useUserStore.getState();
  setMaking(true);
  try {
    const { task_id } = await payOnce({
      name: `reel ${chatKey} of ${messages.map(sequenceNumber)}`,
      call: () => createCustomLongVideo({ character_id: chatKey, messages, regenerate: false, in_activity }),
      list: async () => [requireData(await checkLongVideoTask(chatKey), 'No reel yet')],
      idOf: (task) => task.task_id,
    });
    if (!task_id) throw new DoubtError();
    void pollLongVideoTask(chatKey, task_id, false);
  } catch (error) {
    if (!isStillUser(userId)) return;
    setMaking(false);
    if (!lacksGems(error)) showFailure(error);
  }
}

/** Follows a reel that was begun before the app started, or on another device. */
export async function checkOngoingTask(chatKey: string): Promise<void> {
  if (isMakingReel(chatKey)) return;
  const task = await checkLongVideoTask(chatKey).catch((error) =>
    logFailure('Check ongoing task error:', error),
  );
  // The user may have begun one meanwhile.
  if (!task?.task_id || !task.status || isOver(task.status) || isMakingReel(chatKey)) return;
  getChatPreloadCache(chatKey).getState().setChatMediaCreateOneTimeVideoLoading(true);
  void pollLongVideoTask(chatKey, task.task_id, true);
}

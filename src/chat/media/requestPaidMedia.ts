import { reloadHistory } from '#/chat/core/chatHistoryPages';
import {
  chatMediaGenImage,
  chatMediaGenVideo,
  type GeneratedImage,
  type GeneratedVideo,
} from '#/chatdata/chatMediaApi';
import { getMsgCache } from '#/chatdata/state/getMsgCache';
import { lastTold } from '#/chatdata/state/mergeMessages';
import { normalizeHistoryMessages } from '#/chatdata/state/normalizeHistoryMessages';
import type { ChatMessage } from '#/chatdata/types';
import type { MediaKind } from '#/media/saveMediaToStorage';
import { DoubtError } from '#/net/sendOnce';
import { isStillUser, useUserStore } from '#/stores/useUserStore';
import { payGemsOnce } from '#/wallet/payOnce';
import { isReady, kindOf } from './mediaItems';

/** The numbers that the gem history tells them by. */
const consumeIds = { image: 4, video: 5 };
const LOOKS = 30;
const BETWEEN_LOOKS_MS = 4000;

const itemsOf = (kind: MediaKind, rows: ChatMessage[]) =>
  rows.filter((row) => kindOf(row) === kind).flatMap((row) => row.mediaItems ?? []);

/** Asks for a picture or video that costs gems. One whose answer was lost comes with the chat's history. */
export async function requestPaidMedia(
  kind: MediaKind,
  chatKey: string,
): Promise<GeneratedImage | GeneratedVideo | null | undefined> {
  const { userId } = useUserStore.getState();
  const { messages } = getMsgCache(chatKey).getState();
  const known = new Set(itemsOf(kind, Object.values(messages)).map(({ sequence }) => String(sequence)));
  const { reply, bill } = await payGemsOnce<GeneratedImage | GeneratedVideo | null | undefined>(
    // Once the chat shows something newer, such as that picture, another one is wanted.
    `${kind} ${chatKey} after ${lastTold(messages)}`,
    chatKey,
    () => (kind === 'image' ? chatMediaGenImage : chatMediaGenVideo)(chatKey),
    ({ consume_id }) => consume_id === consumeIds[kind],
  );
  if (!bill) return reply;

  // It is paid for, and may take minutes.
  for (let look = 0; look < LOOKS && isStillUser(userId); look += 1) {
    // Only the newest page: whoever reads on in the chat meanwhile loads older pictures.
    const [newest = []] = await reloadHistory({ chatKey, isStory: false }).catch(() => []);
    const made = itemsOf(kind, normalizeHistoryMessages(newest)).find(
      (item) => isReady(item) && (item.material_id === bill.biz_id || !known.has(String(item.sequence))),
    );
    if (made) return made as GeneratedVideo;
    await new Promise((resolve) => setTimeout(resolve, BETWEEN_LOOKS_MS));
  }
  throw new DoubtError();
}

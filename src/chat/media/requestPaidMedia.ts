import { reloadHistory } from '#/chat/core/chatHistoryPages';
import {
  chatMediaGenImage,
  chatMediaGenVideo,
  type GeneratedImage,
  type GeneratedVideo,
} from '#/chatdata/chatMediaApi';
import { getMsgCache } from '#/chatdata/state/getMsgCache';
import { normalizeHistoryMessages } from '#/chatdata/state/normalizeHistoryMessages';
import type { ChatMessage } from '#/chatdata/types';
import type { MediaKind } from '#/media/saveMediaToStorage';
import { addOnce, DoubtError } from '#/net/sendOnce';
import { isStillUser, useUserStore } from '#/stores/useUserStore';
import { isSpending } from '#/wallet/history/billTexts';
import type { GemBill } from '#/wallet/types';
import { refreshWallet } from '#/wallet/useUserWallet';
import { getGemBills } from '#/wallet/walletApi';
import { isReady, kindOf } from './mediaItems';

/** The numbers that the gem history tells them by. */
const consumeIds = { image: 4, video: 5 };
const LOOKS = 30;
const BETWEEN_LOOKS_MS = 4000;

interface Payment {
  reply?: GeneratedImage | GeneratedVideo | null;
  /** In place of a lost reply: the gem history has it while the picture is still being made. */
  bill?: GemBill;
}

const itemsOf = (kind: MediaKind, rows: ChatMessage[]) =>
  rows.filter((row) => kindOf(row) === kind).flatMap((row) => row.mediaItems ?? []);

/** Asks for a picture or video that costs gems. One whose answer was lost comes with the chat's history. */
export async function requestPaidMedia(kind: MediaKind, chatKey: string): Promise<Payment['reply']> {
  const { userId } = useUserStore.getState();
  const { messages } = getMsgCache(chatKey).getState();
  const known = new Set(itemsOf(kind, Object.values(messages)).map(({ sequence }) => String(sequence)));
  const { reply, bill } = await addOnce<Payment>({
    name: `pay for ${kind} ${chatKey}`,
    call: async () => ({ reply: await (kind === 'image' ? chatMediaGenImage : chatMediaGenVideo)(chatKey) }),
    async list() {
      const { list } = await getGemBills(0, 20);
      return list
        .filter((row) => isSpending(row) && row.consume_id === consumeIds[kind])
        .map((row) => ({ bill: row }));
    },
    idOf: (payment) => `${payment.bill?.biz_id} ${payment.bill?.updated_at}`,
  });
  if (!bill) return reply;

  // It is paid for, and may take minutes.
  void refreshWallet();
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

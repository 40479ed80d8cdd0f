import type { HistoryRecord } from '#/chatdata/types';
import { parseJson } from '#/net/parseJson';

// Reward and prize cards that come with a reply. Their content is JSON.

// biome-ignore lint/suspicious/noExplicitAny: each kind of card has its own fields
function cardOf({ content }: HistoryRecord): any {
  try {
    return parseJson(content);
  } catch {
    return undefined;
  }
}

export function getSpecialMessagesFromPayload(payload: unknown): HistoryRecord[] | undefined {
  const messages = (payload as { special_messages?: unknown } | null | undefined)?.special_messages;
  return Array.isArray(messages) ? messages : undefined;
}

/** Cards from a surprise box are shown closed until the user opens them. */
export function addMysteryMessageIdsFromSpecialMessages(
  messages: readonly (HistoryRecord & { id?: string })[],
  addMysteryMessageId: (id: string) => void,
): void {
  for (const message of messages) {
    if (cardOf(message)?.is_from_surprise_box === true) {
      addMysteryMessageId(String(message.id ?? message.sequence));
    }
  }
}

/** Whether a gift of this kind has dropped while chatting. */
export const hasGiftMessage = (
  messages: readonly HistoryRecord[],
  code: string,
  characterId?: string,
): boolean =>
  messages.some((message) => {
    const { type, reward_code, character_id } = cardOf(message) ?? {};
    const isTheirs = characterId === undefined || String(character_id) === characterId;
    return type === 'lottery_reward' && reward_code === code && isTheirs;
  });

export const hasMayBallFlowerRewardMessage = (messages: readonly HistoryRecord[], characterId: string) =>
  hasGiftMessage(messages, 'flower', characterId);

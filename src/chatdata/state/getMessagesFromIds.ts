import type { ChatMessage } from '#/chatdata/types';
import { getMsgCache } from './getMsgCache';

const placeOf = ({ sequence }: ChatMessage) => Number(sequence) || 0;

/** Chosen messages in the order of the conversation, each with its key. Those that are gone are left out. */
export function getMessagesFromIds(chatKey: string, ids: Iterable<string>): (ChatMessage & { id: string })[] {
  const { messages } = getMsgCache(chatKey).getState();
  return [...ids]
    .flatMap((id) => (messages[id] ? [{ ...messages[id], id }] : []))
    .sort((one, other) => placeOf(one) - placeOf(other));
}

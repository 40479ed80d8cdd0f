import type { ServiceUser } from '../accounts/users';
import { priceOf } from '../models';
import { memoryLimitOf, modelOf } from './chatSettings';
import type { Chat } from './chats';

/** What every model is told before the chat begins. */
const INSTRUCTION_TOKENS = 400;

const tokensOf = (texts: string[]) => Math.ceil(texts.join('').length / 4);

const saidIn = (chat: Chat) => chat.active.messages.map(({ content }) => content);

/** In tokens: the partner's background, the pinned text and all that was said. */
export function usedMemory(chat: Chat): number {
  const { partner } = chat;
  const background = 'lines' in partner ? [partner.introduction, partner.personality] : [partner.summary];
  return INSTRUCTION_TOKENS + tokensOf([...background, chat.pinnedMemory, ...saidIn(chat)]);
}

export const averageMessage = (chat: Chat): number =>
  Math.ceil(tokensOf(saidIn(chat)) / Math.max(1, chat.active.messages.length));

/** In gems: the model's rate on as much of the memory as the limit and the model allow, or its minimum. */
export function replyCost(user: ServiceUser, chat: Chat, told = ''): number {
  const model = modelOf(user, chat.partner.id, chat.isStory);
  const tokens = Math.min(
    usedMemory(chat) + tokensOf([told]),
    memoryLimitOf(user, chat.partner.id, chat.isStory),
  );
  return priceOf(model, tokens);
}

import { perUser } from '../accounts/users';
import type { Conversation, StoredMessage } from '../chat/Conversation';
import type { Chat } from '../chat/chats';
import { bondOf } from '../relationship/Bond';
import { addToStock } from '../relationship/gifts';
import { LUCKY_EGG } from './easter';
import { isBall, isEaster, takesPart } from './seasons';

const REPLIES_APART = 4;

const egg = { code: LUCKY_EGG, icon: 'u1f95a', msg: 'You found a Lucky Easter Egg!' };
const flower = { code: 'flower', icon: 'u1f338', msg: 'You received a flower!' };

const repliesOf = perUser(() => ({ count: 0 }));

/** In a season the first reply, and every fourth from there, brings a gift: gives the card that says so. */
export function dropGift(chat: Chat, conversation: Conversation, origin: string): StoredMessage | undefined {
  const gift = (isEaster() && egg) || (isBall() && flower);
  if (!gift || !takesPart(chat.user) || !bondOf(chat).isOn) return undefined;
  if (repliesOf(chat.user).count++ % REPLIES_APART !== 0) return undefined;
  addToStock(chat.user, gift.code, 1);
  const content = JSON.stringify({
    type: 'lottery_reward',
    reward_code: gift.code,
    character_id: chat.id,
    icon_url: `${origin}/media/icons/${gift.icon}.png`,
    msg: gift.msg,
  });
  return conversation.add({
    ...chat.fromPartner(content, conversation.nextNumber()),
    content_type: 'relationship_reward',
  });
}

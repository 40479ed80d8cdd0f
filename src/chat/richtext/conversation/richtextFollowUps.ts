import { checkRewardMsg, tellUnlockedRewards } from '#/chat/core/replyFollowUps';
import { messagesOf } from '#/chat/richtext/richtextApi';
import type { RichtextMessage } from '#/chatdata/richtextTypes';
import type { StreamEvent } from '#/chatdata/types';
import { AppEventEmitter } from '#/platform/AppEventEmitter';
import type { RichtextHistory } from './RichtextHistory';

/** What a reply brings with it. Unlike in other chats, cards alone count as much as a new level. */
export function richtextFollowUps(characterId: string, history: RichtextHistory, end: StreamEvent): void {
  const chat = { chatKey: characterId, isStory: false };
  const hasRisen = end.relationship_level_up_result?.level_changed;
  const cards = messagesOf(end.special_messages as RichtextMessage[] | undefined);
  if (!hasRisen && cards.length === 0) return;

  history.change((messages) => [
    ...messages,
    ...cards.filter((card) => !messages.some(({ sequence }) => sequence === card.sequence)),
  ]);
  if (hasRisen) AppEventEmitter.emit('RELATIONSHIP_LEVEL_UPDATED', { characterId });
  tellUnlockedRewards(chat, end);
  checkRewardMsg(chat, end);
}

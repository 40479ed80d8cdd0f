import type { LegendListRef } from '@legendapp/list/react-native';
import { type RefObject, useEffect, useEffectEvent, useState } from 'react';
import { newestTextId } from '#/chat/view/messagePlaces';
import { getMsgCache, type MessageStoreState } from '#/chatdata/state/getMsgCache';
import type { ChatMessage } from '#/chatdata/types';
import { useLanding } from './useLanding';

/** The list follows its end from so near, in parts of its height. */
const NEAR_END = 0.1;

const countVersions = ({ retellHistory }: ChatMessage): number => retellHistory?.length ?? 1;

/**
 * A reply that comes in one piece takes the place of three dots. Who is at the end sees all of it, or its beginning
 * when it is higher than the screen: the list must not follow its end meanwhile.
 */
export function useReplyStart(
  chatKey: string,
  list: RefObject<LegendListRef | null>,
  isAnswerComing: boolean,
) {
  const [arrived, setArrived] = useState<string>();
  const letGo = () => setArrived(undefined);

  const note = useEffectEvent((now: MessageStoreState, before: MessageStoreState) => {
    const key = newestTextId(now) ?? '';
    const reply = now.messages[key];
    // Whoever goes on at once wants to see that.
    if (!reply || reply.sender_type === 'user' || reply.status) return letGo();
    const known = before.messages[key];
    const last = before.messages[newestTextId(before) ?? ''];
    const hadDots = isAnswerComing || (last?.status === 'pending' && last.sender_type !== 'user');
    const hasCome = known ? countVersions(reply) > countVersions(known) : hadDots;
    const { distanceFromEnd, scrollLength } = list.current!.getState();
    if (hasCome && distanceFromEnd <= NEAR_END * scrollLength) setArrived(key);
  });
  useEffect(() => getMsgCache(chatKey).subscribe((now, before) => note(now, before)), [chatKey]);
  useLanding(list, arrived, 0, letGo);

  return { isArriving: !!arrived, letGo };
}

import type { LegendListRef } from '@legendapp/list/react-native';
import { type RefObject, useEffect, useEffectEvent, useRef } from 'react';
import { useStore } from 'zustand';
import { CONTROLS_HEIGHT } from '#/chat/view/controls/ReplyControls';
import { getChatStreamingCache } from '#/chatdata/state/getChatStreamingCache';
import { useChatStore } from '#/chatdata/state/useChatStore';

/** A movement towards older messages that means "let me read", in points. */
const SWIPE = 20;
/** This near, a reader is at the end. */
const AT_END = 24;
/** Here the last line of a reply is in view: only its bubble's edge and the room for its controls are not. */
const AT_LAST_LINE = CONTROLS_HEIGHT + 12;
/** Browsers don't tell that a scroll has ended: this long without an event stands for it. */
const SCROLL_END = 120;
/** The swipe that left the end goes on for a while, and must not count as a return. */
const SWIPE_GUARD = 1500;

const isReadInPeace = ({
  isGenerating,
  isUserAtBottom,
}: {
  isGenerating: boolean;
  isUserAtBottom: boolean;
}) => isGenerating && !isUserAtBottom;

/**
 * Follows the reply that is being written, or leaves the reader in peace: who swipes away, or has a reply in
 * front of them that is higher than the screen, stays there until they come to the end by themselves. Only then
 * the conversation puts the reply among its messages.
 */
export function useFollowReply(chatKey: string, list: RefObject<LegendListRef | null>) {
  const reply = getChatStreamingCache(chatKey);
  const isHeld = useStore(reply, isReadInPeace);
  /** Where the gesture began that scrolls the list now. */
  const gestureStart = useRef<number>(undefined);
  /** How far the last gesture has led towards older messages, in points: 0 without one since the reply is held. */
  const wayUp = useRef(0);
  const heldUntil = useRef(0);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const follow = () => {
    reply.getState().setHeightLocked(false);
    reply.getState().setUserAtBottom(true);
  };

  const check = () => {
    gestureStart.current = undefined;
    if (!isReadInPeace(reply.getState())) return;
    const isComplete = !useChatStore.getState().isSending;
    // The end of a reply that is still growing is reached by scrolling alone, however slowly it grows.
    if (!isComplete && wayUp.current === 0) return;
    const near = isComplete && wayUp.current <= 0 ? AT_LAST_LINE : AT_END;
    if ((list.current?.getState().distanceFromEnd ?? Infinity) > near) return;
    const guard = heldUntil.current - Date.now();
    if (guard > 0) checkIn(guard);
    else follow();
  };

  function checkIn(delay: number): void {
    clearTimeout(timer.current);
    timer.current = setTimeout(check, delay);
  }

  const isSending = useChatStore((state) => state.isSending);
  const complete = useEffectEvent(() => checkIn(SCROLL_END));
  useEffect(() => {
    if (!isSending) complete();
  }, [isSending]);

  useEffect(() => {
    const leave = () => {
      clearTimeout(timer.current);
      const { setHeightLocked, setUserAtBottom, setPaused } = reply.getState();
      setHeightLocked(false);
      setUserAtBottom(true);
      setPaused(false);
    };
    leave();
    return leave;
  }, [reply]);

  return {
    isHeld,
    /** The bubble of the reply is as high as it may get while the list follows it. */
    onReachMaxHeight: () => {
      if (isReadInPeace(reply.getState())) return;
      wayUp.current = 0;
      reply.getState().setHeightLocked(true);
      reply.getState().setUserAtBottom(false);
    },
    /** For the list. */
    scrolling: {
      onUserScroll: () => {
        gestureStart.current ??= list.current?.getState().scroll;
      },
      onScroll: () => {
        checkIn(SCROLL_END);
        if (gestureStart.current === undefined) return;
        wayUp.current = gestureStart.current - list.current!.getState().scroll;
        const { isGenerating, isUserAtBottom, setUserAtBottom } = reply.getState();
        if (!isGenerating || !isUserAtBottom || wayUp.current <= SWIPE) return;
        heldUntil.current = Date.now() + SWIPE_GUARD;
        setUserAtBottom(false);
      },
      onContentSizeChange: () => checkIn(SCROLL_END),
      // The keyboard comes or goes.
      onLayout: () => checkIn(SCROLL_END),
    },
  };
}

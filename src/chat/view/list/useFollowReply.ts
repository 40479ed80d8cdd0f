import type { LegendListRef } from '@legendapp/list/react-native';
import { type RefObject, useEffect, useRef } from 'react';
import { useStore } from 'zustand';
import { getChatStreamingCache } from '#/chatdata/state/getChatStreamingCache';

/** A movement towards older messages that means "let me read", in points. */
const SWIPE = 20;
/** This near, a reader is at the end. */
const AT_END = 24;
/** Browsers don't tell that a scroll has ended: this long without an event stands for it. */
const SCROLL_END = 120;
/** The swipe that left the end goes on for a while, and must not count as a return. */
const SWIPE_GUARD = 1500;
const CAP_GUARD = 500;
/** A reply that has not grown for this long, with its end in view, needs no scroll to be read. */
const REST = 1500;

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
  const heldUntil = useRef(0);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const hold = (guard: number) => {
    heldUntil.current = Date.now() + guard;
    reply.getState().setUserAtBottom(false);
  };

  const follow = () => {
    reply.getState().setHeightLocked(false);
    reply.getState().setUserAtBottom(true);
  };

  const check = () => {
    gestureStart.current = undefined;
    const isAtEnd = (list.current?.getState().distanceFromEnd ?? Infinity) <= AT_END;
    if (!isAtEnd || !isReadInPeace(reply.getState())) return;
    const guard = heldUntil.current - Date.now();
    if (guard > 0) checkIn(guard);
    else follow();
  };

  function checkIn(delay: number): void {
    clearTimeout(timer.current);
    timer.current = setTimeout(check, delay);
  }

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
      reply.getState().setHeightLocked(true);
      hold(CAP_GUARD);
    },
    /** For the list. */
    scrolling: {
      onUserScroll: () => {
        gestureStart.current ??= list.current?.getState().scroll;
      },
      onScroll: () => {
        const scrolled = (gestureStart.current ?? 0) - (list.current?.getState().scroll ?? 0);
        const { isGenerating, isUserAtBottom } = reply.getState();
        if (isGenerating && isUserAtBottom && scrolled > SWIPE) hold(SWIPE_GUARD);
        checkIn(SCROLL_END);
      },
      onContentSizeChange: () => {
        if (isReadInPeace(reply.getState())) checkIn(REST);
      },
    },
  };
}

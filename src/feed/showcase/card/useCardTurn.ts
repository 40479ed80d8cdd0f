import { useEffect, useState } from 'react';
import type { FeedMedia } from '#/feed/showcase/feedMedia';

/** How long a picture has its turn; a video has it until its end. */
const TURN_MS = { static_image: 3000, animated_image: 6000, showcase: undefined };

const FRESH = { isFinished: false, hasInteracted: false, hasEnded: false };

/** A card's media has one turn each time that the card comes onto the screen. */
export function useCardTurn(
  kind: FeedMedia['media_source_type'],
  isCurrent: boolean,
  isFocused: boolean,
  isReading: boolean,
) {
  const [turn, setTurn] = useState(FRESH);
  /** A new number starts an animated picture again. */
  const [replays, setReplays] = useState(0);
  const [wasFocused, setWasFocused] = useState(isFocused);
  const replay = () => isCurrent && kind === 'animated_image' && setReplays((count) => count + 1);

  if (!isCurrent && turn !== FRESH) setTurn(FRESH);
  if (wasFocused !== isFocused) {
    setWasFocused(isFocused);
    if (isFocused && kind === 'animated_image' && !turn.isFinished) {
      setTurn(FRESH);
      replay();
    }
  }

  const duration = isCurrent && isFocused && !isReading && turn === FRESH ? TURN_MS[kind] : undefined;
  useEffect(() => {
    if (!duration) return;
    const timer = setTimeout(() => setTurn({ ...FRESH, isFinished: true }), duration);
    return () => clearTimeout(timer);
  }, [duration]);

  return {
    isFinished: turn.isFinished,
    isStopped: turn.isFinished || turn.hasEnded,
    replays,
    replay,
    interact: () => setTurn((now) => ({ ...now, hasInteracted: true })),
    stopVideo: () => setTurn((now) => ({ ...now, isFinished: true })),
    endVideo: () =>
      setTurn((now) => ({ ...now, hasEnded: true, isFinished: now.isFinished || !now.hasInteracted })),
  };
}

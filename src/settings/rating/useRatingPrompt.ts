import { useEffect, useState } from 'react';
import { GuideRegistryKey } from '#/account/guideStatus';
import { useFirstTimeGuide } from '#/account/useFirstTimeGuide';
import { ratingStoreRead, useRatingStore } from '#/account/useRatingStore';
import { sendEvent } from '#/analytics/sendEvent';
import { getDaysPassed } from '#/campaigns/formatting';
import { useChatStore } from '#/chatdata/state/useChatStore';
import { isGooglePlay } from '#/net/buildChannel';
import { useUserStore } from '#/stores/useUserStore';
import { useGuideTurn } from '#/ui/overlays/useGuideTurn';

const REST_DAYS = 60;
const DELAY_MS = 1000;

/**
 * The prompt opens a second after a happy moment, or once the guides that are up by then have gone. It rests for
 * two months after each answer.
 */
export function useRatingPrompt() {
  const [isRead, setIsRead] = useState(false);
  const [isWanted, setIsWanted] = useState(false);
  const isOpen = useGuideTurn(isWanted);
  const isSignedIn = useUserStore((state) => !!state.userId);
  const isHappy = useChatStore((state) => state.showRatingModalAfterLike);
  const guide = useFirstTimeGuide(GuideRegistryKey.MODALS_PROMO_RATING_SHOWN);
  const rating = useRatingStore();

  const wasAnswered = !guide.isDue || rating.lastRatingAction === 'good' || rating.lastRatingAction === 'bad';
  const isResting = wasAnswered && getDaysPassed(rating.lastShowRatingModalTime) < REST_DAYS;
  const isDue = isGooglePlay && isRead && isSignedIn && isHappy && !isResting;

  useEffect(() => {
    ratingStoreRead.then(() => setIsRead(true));
  }, []);

  useEffect(() => {
    if (!isDue) return;
    const timer = setTimeout(() => setIsWanted(true), DELAY_MS);
    return () => {
      clearTimeout(timer);
      setIsWanted(false);
    };
  }, [isDue]);

  function answer(action: 'good' | 'bad' | 'close') {
    setIsWanted(false);
    rating.setLastShowRatingModalTime(Date.now());
    rating.setLastRatingAction(action);
    guide.markSeen();
    useChatStore.getState().setShowRatingModalAfterLike(false);
    sendEvent('rate_app', { action });
  }

  return { isOpen, answer };
}

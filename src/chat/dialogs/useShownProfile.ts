import { useState } from 'react';
import { useStore } from 'zustand';
import { useShallow } from 'zustand/shallow';
import { getChatPreloadCache } from '#/chat/state/getChatPreloadCache';

export type ShownProfile = ReturnType<typeof useShownProfile>;

/** Whose profile the chat drawer shows: the chat's own, until the user walks on to a related character. */
export function useShownProfile(characterId: string) {
  const home = useStore(
    getChatPreloadCache(characterId),
    useShallow(({ isStory, imageUrl }) => ({ id: characterId, isStory, imageUrl: imageUrl ?? '' })),
  );
  const [visited, setVisited] = useState<Partial<typeof home>>({});
  const [returns, setReturns] = useState(0);
  const [isShareOpen, setShareOpen] = useState(false);
  const shown = { ...home, ...visited };

  // Said of one profile, it counts for no other: also when it is said late.
  const subject = `${shown.id} ${shown.isStory}`;
  const [shareable, setShareable] = useState<string | null>(null);

  return {
    ...shown,
    /** Changes when the profile is to be built anew. */
    profileKey: returns,
    isAway: shown.id !== home.id || shown.isStory !== home.isStory,
    visit: (change: typeof visited) => setVisited((before) => ({ ...before, ...change })),
    goBack() {
      setVisited({});
      setShareable(null);
      setReturns(returns + 1);
    },
    canShare: shareable === subject,
    setCanShare: (canShare: boolean) => setShareable(canShare ? subject : null),
    isShareOpen,
    setShareOpen,
  };
}

import { useState } from 'react';
import { useRecord } from './useRecord';

export type ShownProfile = ReturnType<typeof useShownProfile>;

/** Whose profile a drawer or page shows: the one that it was opened for, until the user walks on to its cast. */
export function useShownProfile(homeId: string, homeIsStory: boolean) {
  const [memberId, setMemberId] = useState<string | null>(null);
  const [isShareOpen, setShareOpen] = useState(false);
  // Said of one profile, it counts for no other: also when it is said late.
  const [shareableId, setShareableId] = useState<string | null>(null);
  const id = memberId ?? homeId;

  return {
    id,
    isStory: homeIsStory && !memberId,
    imageUrl: useRecord(id, 'imageUrl').imageUrl ?? '',
    isAway: !!memberId,
    visit: (characterId: string) => setMemberId(characterId),
    goBack: () => setMemberId(null),
    canShare: shareableId === id,
    setCanShare: (canShare: boolean) => setShareableId(canShare ? id : null),
    isShareOpen,
    setShareOpen,
  };
}

import { useEffect } from 'react';
import { useModule } from '#/lib/useModule';
import { closeRewardViewers } from '#/relationship/openReward';
import { useChatModalStore } from '#/stores/useChatModalStore';
import { useScreenFocus } from '#/ui/useScreenFocus';

const loadViewers = () => import('./RewardViewers');

/** Draws whichever reward the chat modal store names, while its screen is in front. They go with the screen. */
export function RelationshipRewardModalHost({ characterId }: { characterId: string }) {
  const isInFront = useScreenFocus();
  const isWanted = useChatModalStore(
    (state) =>
      state.letterModalOpen ||
      state.monologueModalOpen ||
      state.generalMediaViewerOpen ||
      state.relationshipVideoViewerOpen ||
      state.noRoleCardModalOpen,
  );
  const viewers = useModule(isWanted, loadViewers);
  useEffect(() => closeRewardViewers, []);

  return isWanted && isInFront && viewers && <viewers.RewardViewers characterId={characterId} />;
}

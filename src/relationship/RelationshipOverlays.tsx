import { useEffect, useState } from 'react';
import { sendEvent } from '#/analytics/sendEvent';
import { useLinger } from '#/lib/useLinger';
import { useModule } from '#/lib/useModule';
import { AppEventEmitter } from '#/platform/AppEventEmitter';
import { useChatModalStore } from '#/stores/useChatModalStore';
import { useScreenFocus } from '#/ui/useScreenFocus';
import { UpgradeAnimation } from './effects/UpgradeAnimation';
import { useRewardClaim } from './sheet/useRewardClaim';
import { RelationshipRewardModalHost } from './viewers/RelationshipRewardModalHost';

const SHEET_LEAVES_IN = 200;

const loadSheet = () => import('./sheet/RelationshipModal');
const loadClaim = () => import('./sheet/ClaimReward');

interface Props {
  characterId: string;
  isStory: boolean;
  refreshChatHistory: () => Promise<unknown>;
}

/** What the relationship draws over a chat. The sheet and the viewers are fetched when they are first wanted. */
export function RelationshipOverlays({ characterId, isStory, refreshChatHistory }: Props) {
  const isOpen = useChatModalStore((state) => state.levelModalOpen);
  const isDrawn = useLinger(isOpen, SHEET_LEAVES_IN);
  const sheet = useModule(isOpen, loadSheet);
  const claimOverlay = useModule(isOpen, loadClaim);
  const claim = useRewardClaim(characterId);
  useSheetExposure(characterId);

  /** The level whose rewards the timeline unlocks when it is next seen. */
  const [newLevel, setNewLevel] = useState<number>();
  useEffect(() => {
    const stopListening = AppEventEmitter.addListener('RELATIONSHIP_REWARD_UNLOCKED', (event) =>
      setNewLevel(event.characterId === characterId ? event.newLevel : undefined),
    );
    return () => {
      stopListening();
      useChatModalStore.getState().setLevelModalOpen(false);
    };
  }, [characterId]);

  function close() {
    useChatModalStore.getState().setLevelModalOpen(false);
    setNewLevel(undefined);
  }

  return (
    <>
      <RelationshipRewardModalHost characterId={characterId} />
      {sheet && isDrawn && (
        <sheet.RelationshipModal
          open={isOpen}
          onClose={close}
          characterId={characterId}
          newLevel={newLevel}
          refreshChatHistory={refreshChatHistory}
        />
      )}
      {!isStory && <UpgradeAnimation key={characterId} characterId={characterId} />}
      {claimOverlay && claim.isShown && (
        <claimOverlay.ClaimReward text={claim.text} onAnimationFinish={claim.dismiss} />
      )}
    </>
  );
}

function useSheetExposure(character_id: string): void {
  const isInFront = useScreenFocus();
  useEffect(() => {
    if (!isInFront) return;
    return useChatModalStore.subscribe((now, before) => {
      if (now.levelModalOpen && !before.levelModalOpen) {
        sendEvent('chat_relationship_page_exposure', { character_id });
      }
    });
  }, [isInFront, character_id]);
}

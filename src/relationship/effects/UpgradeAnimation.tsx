import { useState } from 'react';
import { useStore } from 'zustand';
import { historyOf } from '#/chat/core/chatHistoryPages';
import { useCharRelationshipStats } from '#/relationship/useCharRelationshipStats';
import { useIsRelationshipOn } from '#/relationship/useIsRelationshipOn';
import { refreshRedDotStatus } from '#/relationship/useRedDotStatus';
import { refreshRewardList } from '#/relationship/useRewardList';
import { useScreenFocus } from '#/ui/useScreenFocus';
import { BigUpgrade } from './BigUpgrade';
import { SmallUpgrade } from './SmallUpgrade';

interface Standing {
  /** Each conversation with a character has its own relationship, and may have none before its first word. */
  instanceId?: string;
  /** The conversation's own. */
  era?: object;
  level: number;
  stage: number;
}

/** Celebrates the rises that this chat sees happen: a new level in passing, a new stage on the whole screen. */
export function UpgradeAnimation({ characterId }: { characterId: string }) {
  const {
    level,
    bigLevel: stage,
    instanceId,
    isLoadingCharRelationshipStats,
  } = useCharRelationshipStats(characterId);
  const era = useStore(historyOf({ chatKey: characterId }), (state) => state.era);
  const isOn = useIsRelationshipOn(characterId, false);
  const isInFront = useScreenFocus();
  const [known, setKnown] = useState<Standing>();
  const [hasLevelRisen, setLevelRisen] = useState(false);
  const [newStage, setNewStage] = useState<Standing>();

  // What an earlier visit has left in the cache is nothing to compare with.
  const isSettled = level !== undefined && stage !== undefined && !isLoadingCharRelationshipStats;
  const isNews = level !== known?.level || stage !== known?.stage || instanceId !== known?.instanceId;
  const isSame = known?.instanceId && instanceId ? known.instanceId === instanceId : known?.era === era;
  // An answer that leaves out an instance that was there says nothing of its level either.
  const isBlank = isSame && !instanceId && !!known?.instanceId;
  if (isSettled && isNews && !isBlank) {
    setKnown({ instanceId, era, level, stage });
    if (isOn && known && isSame) {
      if (stage > known.stage) setNewStage({ level, stage });
      else if (level > known.level) setLevelRisen(true);
    }
  }

  const finish = (hide: () => void) => () => {
    hide();
    void refreshRedDotStatus(characterId);
    void refreshRewardList(characterId);
  };

  if (!isOn) return null;
  return (
    <>
      {hasLevelRisen && <SmallUpgrade onAnimationFinish={finish(() => setLevelRisen(false))} />}
      {newStage && isInFront && (
        <BigUpgrade
          nextLevel={newStage.stage}
          nextSubLevel={newStage.level}
          onAnimationFinish={finish(() => setNewStage(undefined))}
        />
      )}
    </>
  );
}

import { useState } from 'react';
import { useCharRelationshipStats } from '#/relationship/useCharRelationshipStats';
import { useIsRelationshipOn } from '#/relationship/useIsRelationshipOn';
import { refreshRedDotStatus } from '#/relationship/useRedDotStatus';
import { refreshRewardList } from '#/relationship/useRewardList';
import { useScreenFocus } from '#/ui/useScreenFocus';
import { BigUpgrade } from './BigUpgrade';
import { SmallUpgrade } from './SmallUpgrade';

interface Standing {
  /** Each conversation with a character has its own relationship. */
  instanceId?: string;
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
  const isOn = useIsRelationshipOn(characterId, false);
  const isInFront = useScreenFocus();
  const [known, setKnown] = useState<Standing>();
  const [hasLevelRisen, setLevelRisen] = useState(false);
  const [newStage, setNewStage] = useState<Standing>();

  // What an earlier visit has left in the cache is nothing to compare with.
  const isSettled = level !== undefined && stage !== undefined && !isLoadingCharRelationshipStats;
  if (isSettled && (level !== known?.level || stage !== known.stage || instanceId !== known.instanceId)) {
    setKnown({ instanceId, level, stage });
    const isOther = !!known?.instanceId && !!instanceId && known.instanceId !== instanceId;
    if (isOn && known && !isOther) {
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

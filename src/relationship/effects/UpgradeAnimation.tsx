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
  /** By relationship: each conversation has its own, and may have none before its first word. */
  const [known, setKnown] = useState<Partial<Record<string, Standing>>>({});
  const [hasLevelRisen, setLevelRisen] = useState(false);
  const [newStage, setNewStage] = useState<Standing>();

  // What an earlier visit has left in the cache is nothing to compare with.
  const isSettled = level !== undefined && stage !== undefined && !isLoadingCharRelationshipStats;
  const id = instanceId ?? '';
  if (isSettled && (level !== known[id]?.level || stage !== known[id]?.stage)) {
    setKnown({ ...known, '': undefined, [id]: { era, level, stage } });
    // The first word brings the relationship: it goes on from what was told without one.
    const before = known[id] ?? (known['']?.era === era ? known[''] : undefined);
    if (isOn && before) {
      if (stage > before.stage) setNewStage({ level, stage });
      else if (level > before.level) setLevelRisen(true);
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

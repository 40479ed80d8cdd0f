import { useEffect, useRef, useState } from 'react';
import { ScrollView } from 'react-native';
import type { RewardNode } from '#/relationship/types';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { LevelItem, type RewardActions } from './LevelItem';
import { countReached, lineDuration } from './timeline';

const BEFORE_UNLOCKING_MS = 500;

interface Props extends RewardActions {
  nodes: RewardNode[];
  level?: number;
  /** A level that has just brought rewards: the line grows down to its node, which then lights up. */
  newLevel?: number;
}

/** Every level that has rewards, scrolled to where the user stands. */
export function LevelTimeline({ nodes, level, newLevel, ...actions }: Props) {
  const list = useRef<ScrollView>(null);
  /** By level. They are this timeline's own: another character's rows have other heights. */
  const [heights, setHeights] = useState<Partial<Record<number, number>>>({});
  const isMeasured = nodes.every((node) => heights[node.level] !== undefined);
  const heightAt = (index: number) => heights[nodes[index]?.level ?? -1] ?? 0;

  const isUnlocking = newLevel !== undefined;
  const last = countReached(nodes, newLevel ?? level) - 1;
  const top = isUnlocking ? last - 1 : last;
  const offset = nodes.reduce((sum, _, index) => (index < top ? sum + heightAt(index) : sum), 0);
  const growsIn = lineDuration(heightAt(last - 1));
  const phase = useUnlockPhase(isUnlocking && isMeasured, growsIn);

  // Once for each opening: the reader may have scrolled on when the sheet closes or a row changes.
  const isPlaced = useRef(false);
  const canPlace = isMeasured && (newLevel ?? level) !== undefined;
  useEffect(() => {
    if (!canPlace || isPlaced.current) return;
    isPlaced.current = true;
    list.current?.scrollTo({ y: offset, animated: false });
  }, [canPlace, offset]);

  function lineAt(index: number) {
    if (index === nodes.length - 1) return 'none';
    if (isUnlocking && index === last - 1) return phase === 'waiting' ? 'dashed' : { growsIn };
    return index < last ? 'solid' : 'dashed';
  }

  function lockAt(index: number) {
    if (isUnlocking && index === last) return phase === 'waiting' ? 'closed' : 'opening';
    return index > last ? 'closed' : 'none';
  }

  return (
    <ScrollView
      tabIndex={0}
      ref={list}
      showsVerticalScrollIndicator={false}
      contentContainerStyle={styles.rows}
    >
      {nodes.map((node, index) => (
        <LevelItem
          key={node.level}
          item={node}
          isReached={index <= last}
          isLit={index < last || (index === last && (!isUnlocking || phase === 'lit'))}
          lock={lockAt(index)}
          line={lineAt(index)}
          onHeight={(height) => height > 0 && setHeights((known) => ({ ...known, [node.level]: height }))}
          {...actions}
        />
      ))}
    </ScrollView>
  );
}

function useUnlockPhase(hasBegun: boolean, growsIn: number) {
  const [phase, setPhase] = useState<'waiting' | 'growing' | 'lit'>('waiting');
  useEffect(() => {
    if (!hasBegun || phase === 'lit') return;
    const timer =
      phase === 'waiting'
        ? setTimeout(() => setPhase('growing'), BEFORE_UNLOCKING_MS)
        : setTimeout(() => setPhase('lit'), growsIn);
    return () => clearTimeout(timer);
  }, [hasBegun, phase, growsIn]);
  return phase;
}

const styles = ScaledSheet.create({ rows: { paddingHorizontal: 20 } });

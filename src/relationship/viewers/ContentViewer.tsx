import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { useAskedAnew } from '#/lib/useAskedAnew';
import { ModalLoadingContent } from '#/media/reveal/ModalLoadingContent';
import { MysteryOpeningView } from '#/media/reveal/MysteryOpeningView';
import { useMysteryReveal } from '#/media/reveal/useMysteryReveal';
import { compensations } from '#/relationship/compensations';
import type { RewardToOpen } from '#/relationship/openReward';
import { useNames } from '#/relationship/useNames';
import { Unreachable } from '#/ui/loading/Unreachable';
import { contentLoaders, type Outcome, type RewardContent, type ViewerType } from './rewardContent';
import { useMarkRead } from './useMarkRead';
import { ViewerWindow } from './ViewerWindow';

export type ViewerProps = RewardToOpen & { onClose: () => void };

interface Props extends ViewerProps {
  type: ViewerType;
  title: string;
  children: (content: RewardContent) => ReactNode;
}

const whileBeingMade = (outcome?: Outcome) => (outcome ? 0 : 2000);

/** Waits for a reward's content, unveils it, and leaves drawing it to its children. One viewer, one reward. */
export function ContentViewer({ type, title, onClose, children, ...reward }: Props) {
  const { t } = useTranslation();
  const { characterId, rewardCode, instanceId, isMystery = false } = reward;
  const withNames = useNames(characterId);
  useMarkRead(characterId, rewardCode);

  const isKnown = rewardCode && instanceId;
  const target = { character_id: characterId, reward_code: rewardCode, instance_id: instanceId ?? '' };
  const answer = useAskedAnew<Outcome>(isKnown && type, () => contentLoaders[type](target), {
    refreshInterval: whileBeingMade,
  });
  const { data: outcome, error } = answer;

  const content = outcome !== 'failed' && outcome?.pages.length ? outcome : undefined;
  const { isRevealed, isOpening, finishOpening } = useMysteryReveal(isMystery, !!content);
  const { description, gemAmount } = compensations[type];
  const pages = content?.pages.map((page) => ({ ...page, content: withNames(page.content) }));
  return (
    <ViewerWindow
      label={title}
      onClose={onClose}
      failure={outcome === 'failed' ? { description: t(description), gemAmount } : undefined}
      cover={isOpening && <MysteryOpeningView onFinish={finishOpening} />}
    >
      {error && <Unreachable onRetry={() => answer.mutate(undefined)} style={styles.middle} />}
      {!error && !pages && <ModalLoadingContent />}
      {pages && isRevealed && children({ ...content, pages })}
    </ViewerWindow>
  );
}

const styles = StyleSheet.create({ middle: { flex: 1, justifyContent: 'center' } });

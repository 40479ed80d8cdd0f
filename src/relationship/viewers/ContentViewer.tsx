import { type ReactNode, useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { getChatPreloadCache } from '#/chat/state/getChatPreloadCache';
import { useTranslation } from '#/i18n/useTranslation';
import { ModalLoadingContent } from '#/media/reveal/ModalLoadingContent';
import { MysteryOpeningView } from '#/media/reveal/MysteryOpeningView';
import { useMysteryReveal } from '#/media/reveal/useMysteryReveal';
import { compensations } from '#/relationship/compensations';
import { type RewardToOpen, tellContentFailure } from '#/relationship/openReward';
import { pollUntilReady } from '#/relationship/pollUntilReady';
import { useUserStore } from '#/stores/useUserStore';
import { contentLoaders, type RewardContent, type ViewerType, withNames } from './rewardContent';
import { useMarkRead } from './useMarkRead';
import { ViewerWindow } from './ViewerWindow';

export type ViewerProps = RewardToOpen & { onClose: () => void };

interface Props extends ViewerProps {
  type: ViewerType;
  title: string;
  children: (content: RewardContent) => ReactNode;
}

/** Waits for a reward's content, unveils it, and leaves drawing it to its children. One viewer, one reward. */
export function ContentViewer({ type, title, onClose, children, ...reward }: Props) {
  const { t } = useTranslation();
  const { characterId, rewardCode, instanceId, isMystery = false } = reward;
  const character = useStore(getChatPreloadCache(characterId), (state) => state.nickname);
  const user = useUserStore((state) => state.nickname);
  useMarkRead(characterId, rewardCode);

  const [outcome, setOutcome] = useState<RewardContent | 'failed'>();
  useEffect(() => {
    if (!rewardCode || !instanceId) return;
    const target = { character_id: characterId, reward_code: rewardCode, instance_id: instanceId };
    return pollUntilReady<RewardContent | 'failed'>({
      ask: () => contentLoaders[type](target),
      onReady: setOutcome,
      onError: tellContentFailure,
    });
  }, [type, characterId, rewardCode, instanceId]);

  const content = outcome === 'failed' ? undefined : outcome;
  const { isRevealed, isOpening, finishOpening } = useMysteryReveal(isMystery, !!content);
  const { description, gemAmount } = compensations[type];
  const pages = content?.pages.map((page) => ({
    ...page,
    content: withNames(page.content, character, user),
  }));
  return (
    <ViewerWindow
      label={title}
      onClose={onClose}
      failure={outcome === 'failed' ? { description: t(description), gemAmount } : undefined}
      cover={isOpening && <MysteryOpeningView onFinish={finishOpening} />}
    >
      {pages ? isRevealed && children({ ...content, pages }) : <ModalLoadingContent />}
    </ViewerWindow>
  );
}

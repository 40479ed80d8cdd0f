/** Rewards are opened through the chat modal store; the viewer host of the screen in front draws them. */
import { i18n } from '#/i18n/i18n';
import { getUserRoleCard } from '#/net/catalogueApi';
import { useChatModalStore, type ViewerErrorConfig } from '#/stores/useChatModalStore';
import { showToast } from '#/ui/toasts/showToast';
import { compensations } from './compensations';
import { generateRomanticMoment } from './rewardApi';
import { CONTENT_FAILED, kindOfReward, type RewardKind, romanticMomentTitle } from './rewardCodes';
import { getRelationshipInstanceId } from './useCharRelationshipStats';

export interface RewardToOpen {
  characterId: string;
  rewardCode: string;
  /** Without it, the relationship's current one. */
  instanceId?: string;
  /** It comes out of a surprise box. */
  isMystery?: boolean;
}

type Opener = (reward: RewardToOpen) => void;

const inViewer =
  (setOpen: 'setLetterModalOpen' | 'setMonologueModalOpen', type: string): Opener =>
  ({ rewardCode, isMystery, instanceId }) =>
    useChatModalStore.getState()[setOpen](true, type, rewardCode, isMystery, instanceId);

const openers: Partial<Record<RewardKind, Opener>> = {
  LETTER_WITH_IMAGE: inViewer('setLetterModalOpen', 'letter'),
  MEMORY_ALBUM: inViewer('setLetterModalOpen', 'exclusive'),
  MONOLOGUE_SLOT: inViewer('setMonologueModalOpen', 'inner_monologue'),
  DREAM_SLOT: inViewer('setMonologueModalOpen', 'dream'),
  EVENT_SLOT: inViewer('setMonologueModalOpen', 'past_events'),
  ROMANTIC_MOMENT: openRomanticMoment,
};

export const isViewable = (kind?: RewardKind): boolean => !!kind && kind in openers;

/** Opens a reward in the viewer of its kind. What has no viewer opens nothing. */
export function openReward(reward: RewardToOpen, kind = kindOfReward(reward.rewardCode)): void {
  if (kind) openers[kind]?.(reward);
}

/** The one video that is awaited. It is awaited also after its viewer was closed, and then opens it again. */
let awaited: RewardToOpen | undefined;

const BETWEEN_CHECKS_MS = 2000;

async function openRomanticMoment(reward: RewardToOpen): Promise<void> {
  const { characterId, rewardCode, instanceId } = reward;
  awaited = reward;
  const tellFailure = () => showToast({ type: 'error', text2: i18n.t('Please try again later') });
  const [card, instance] = await Promise.all([
    getUserRoleCard({ character_id: characterId }).catch(() => undefined),
    instanceId || getRelationshipInstanceId(characterId),
  ]);
  if (awaited !== reward) return;
  // Nobody knows whether there is a card.
  if (card === undefined) return tellFailure();
  const { setNoRoleCardModalOpen, setRelationshipVideoViewerOpen } = useChatModalStore.getState();
  // The video shows the user as their card does.
  if (!card?.role_pic_url) return setNoRoleCardModalOpen(true);

  const title = i18n.t(romanticMomentTitle(rewardCode));
  const show = (url: string, failure?: ViewerErrorConfig) =>
    setRelationshipVideoViewerOpen(true, title, url, characterId, rewardCode, instance, failure);
  show('');
  const target = { character_id: characterId, reward_code: rewardCode, instance_id: instance ?? '' };
  const { description, gemAmount } = compensations.romantic_moment;
  try {
    while (awaited === reward) {
      const answer = await generateRomanticMoment(target);
      if (awaited !== reward) return;
      if (answer?.status === CONTENT_FAILED) return show('', { description: i18n.t(description), gemAmount });
      if (answer?.video_url) return show(answer.video_url);
      await new Promise((resolve) => setTimeout(resolve, BETWEEN_CHECKS_MS));
    }
  } catch {
    if (awaited !== reward) return;
    setRelationshipVideoViewerOpen(false, '', '');
    tellFailure();
  }
}

/** For a screen that goes: nothing of its rewards may show on the next one. */
export function closeRewardViewers(): void {
  awaited = undefined;
  const viewers = useChatModalStore.getState();
  viewers.setLetterModalOpen(false);
  viewers.setMonologueModalOpen(false);
  viewers.setGeneralMediaViewerOpen(false, '', '');
  viewers.setRelationshipVideoViewerOpen(false, '', '');
  viewers.setNoRoleCardModalOpen(false);
}

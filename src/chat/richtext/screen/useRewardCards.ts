import type { RewardCardLabels } from '#/chat/richtext/protocol';
import { useTranslation } from '#/i18n/useTranslation';
import { RELATIONSHIP_MESSAGE_TYPE as TYPE } from '#/relationship/rewardCodes';

/** What the page needs to draw the cards of rewards. */
export function useRewardCards() {
  const { t } = useTranslation();
  const rewardCardLabels: RewardCardLabels = {
    typeLabels: {
      [TYPE.LETTER]: t('They wrote something to you'),
      [TYPE.MONOLOGUE]: t('Peek at their inner thoughts'),
      [TYPE.EVENT]: t('A past event has been revealed'),
      [TYPE.ROMANTIC_MOMENT]: t('You unlocked a special episode together!'),
      [TYPE.MEMORY_ALBUM]: t('A shared memory is now yours'),
      [TYPE.DREAM]: t('You caught a glimpse of their dream'),
      [TYPE.GEM_REFUND]: t('Received gem reward'),
      lottery_reward: t('Lucky draw reward'),
    },
    viewNow: t('View now'),
    fallbackLabel: t('Received a reward'),
    gemTextTemplate: t('You received {{expr}} Gems', { expr: '__GEM_NUM__' }),
  };
  return { rewardCardLabels };
}

import { i18n } from '#/i18n/i18n';
import { gemsInCode, kindOfReward } from '#/relationship/rewardCodes';
import type { RewardEntry, RewardNode } from '#/relationship/types';

/** The node that stands for all the levels past 100. */
export const BEYOND_LAST_LEVEL = 101;

/** How many nodes are lit at a level. The last level lights what lies beyond it too. */
export const countReached = (nodes: RewardNode[], level = 0): number =>
  level === BEYOND_LAST_LEVEL - 1 ? nodes.length : nodes.filter((node) => node.level <= level).length;

/** In ms: the line grows at the same speed along every row. */
export const lineDuration = (height = 0): number =>
  height > 0 ? Math.max(200, Math.round((height / 72) * 400)) : 400;

export const isClaimable = ({ reward_code }: RewardEntry): boolean =>
  ['PIN_MEMORY', 'GEM_REFUND', 'CALENDAR_SUMMARY'].includes(kindOfReward(reward_code) ?? '');

function gemsOf({ params_schema = '', reward_code }: RewardEntry): string {
  try {
    return String(JSON.parse(params_schema).value ?? gemsInCode(reward_code));
  } catch {
    return gemsInCode(reward_code);
  }
}

/** What the congratulation says. For a higher pin limit it has its own words. */
export function claimText(reward: RewardEntry, level: number, nickname: string): string | undefined {
  switch (kindOfReward(reward.reward_code)) {
    case 'GEM_REFUND':
      return i18n.t(
        'Because your Relationship Level with {{nickname}} has reached lv.{{newLevel}}, {{nickname}} has gifted you {{gemValue}} gems.',
        { nickname, newLevel: level, gemValue: gemsOf(reward) },
      );
    case 'CALENDAR_SUMMARY':
      return i18n.t(
        'Your Relationship Level has reached {{level}}. The Character Diary feature is now unlocked. Start recording your days together.',
        { level },
      );
    default:
      return undefined;
  }
}

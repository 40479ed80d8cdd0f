/** Where a user is sent to earn gems: the balance page or, in one group of an experiment, the quests. */
import type { StackNavigation } from '#/navigation/routeTypes';
import { useUserStore } from '#/stores/useUserStore';

export const DAILY_GEM_SCROLL_INFO = 'anniversary_daily_gem';
export const MORE_WAYS_TO_EARN_GEMS_SCROLL_INFO = 'more_ways_to_earn_gems';

interface Options {
  /** The section that the balance page scrolls to. */
  scrollInfo?: string;
}

type Navigation = Pick<StackNavigation, 'navigate'>;

export const hasQuestsPage = (group: string | null): boolean => group === 'treatment_b_separate_page';

const getGemEntryTarget = ({ scrollInfo }: Options = {}): ['MissionList'] | ['UserBalance', Options] =>
  hasQuestsPage(useUserStore.getState().gem_entry_exp_group_name)
    ? ['MissionList']
    : ['UserBalance', { scrollInfo }];

export const navigateToGemEntry = (navigation: Navigation, options?: Options): void =>
  navigation.navigate(...getGemEntryTarget(options));

export const navigateToDailyGemEntry = (navigation: Navigation): void =>
  navigateToGemEntry(navigation, { scrollInfo: DAILY_GEM_SCROLL_INFO });

export const navigateToMoreWaysToEarnGemsEntry = (navigation: Navigation): void =>
  navigateToGemEntry(navigation, { scrollInfo: MORE_WAYS_TO_EARN_GEMS_SCROLL_INFO });

export const replaceToDailyGemEntry = (navigation: Pick<StackNavigation, 'replace'>): void =>
  navigation.replace(...getGemEntryTarget({ scrollInfo: DAILY_GEM_SCROLL_INFO }));

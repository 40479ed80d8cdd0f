/*
 * Sends the events about viewing, clicking and completing quests. The view event reads the user
 * from the store at the moment of the click, so it can be called outside a component and needs no
 * subscription.
 */
import { useUserStore } from '#/stores/useUserStore';
import { isNewUserById } from './isNewUserById';
import { sendEvent } from './sendEvent';

/** The kinds of tasks that earn gems. */
export type Quest = 'daily' | 'starter' | 'bonus_mission' | 'invitation' | 'join_us';

export function trackViewQuestsClick(): void {
  const { userId } = useUserStore.getState();
  sendEvent('view_quests_click', { is_new: isNewUserById(userId), platform: 'android' });
}

export const trackQuestClick = (quest: Quest): void => sendEvent('quest_click', { quest });

export const trackQuestCompleted = (quest: Quest, gemsEarned: number): void =>
  sendEvent('quest_completed', { quest, gems_earned: gemsEarned });

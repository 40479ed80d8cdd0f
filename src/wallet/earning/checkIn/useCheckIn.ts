import { useEffect } from 'react';
import { mutate } from 'swr';
import { trackQuestCompleted } from '#/analytics/questEvents';
import { sendEvent } from '#/analytics/sendEvent';
import { i18nKey } from '#/i18n/i18nKey';
import { useOneAtATime } from '#/lib/useOneAtATime';
import { sendOnce } from '#/net/sendOnce';
import { useUserStore } from '#/stores/useUserStore';
import { toastFailure } from '#/ui/toasts/toastFailure';
import type { CheckInInfo } from '#/wallet/types';
import { useAskedOnFocus } from '#/wallet/useAskedOnFocus';
import { refreshWallet } from '#/wallet/useUserWallet';
import {
  checkIn,
  getCheckInInfo,
  getCheckInInfoUrl,
  getNewUserCheckInInfo,
  newUserCheckInInfoUrl,
} from '#/wallet/walletApi';
import { useWidget } from '#/widget/useWidget';

export const useCheckInInfo = () => useAskedOnFocus(getCheckInInfoUrl, getCheckInInfo).data;

export const useNewUserCheckInInfo = () => useAskedOnFocus(newUserCheckInInfoUrl, getNewUserCheckInInfo).data;

/** The record says at once that today is done, and is then fetched again. */
const done = (info?: CheckInInfo): CheckInInfo | undefined =>
  info?.has_checkin_today
    ? info
    : { ...info, has_checkin_today: true, date_list: [...(info?.date_list ?? []), 'today'] };

interface Options {
  /** On the calendar of a new user, or in the daily row. */
  quest: 'starter' | 'daily';
  /** Its popup is on show. */
  isOffered: boolean;
  gems: number;
}

/** The one check-in of a day, from either of its popups. */
export function useCheckIn({ quest, isOffered, gems }: Options) {
  const userId = useUserStore((state) => state.userId);
  const { updateAndroidWidgetCheckIn } = useWidget(userId);
  const [isCheckingIn, start] = useOneAtATime();
  const type = quest === 'starter' ? 'new_user_daily' : 'daily';

  useEffect(() => {
    if (isOffered)
      sendEvent('checkin_popup_exposure', { user_id: userId, platform: 'android', checkin_type: type });
  }, [isOffered, userId, type]);

  async function attempt(): Promise<boolean> {
    sendEvent('checkin_popup_click', { user_id: userId, platform: 'android', checkin_type: type });
    // After a refusal, too: it may have been done on another device.
    const askAgain = (change: typeof done) => {
      for (const url of [getCheckInInfoUrl, newUserCheckInInfoUrl]) mutate([url, userId], change);
      refreshWallet();
    };
    try {
      await sendOnce('check in', checkIn, async () => (await getCheckInInfo()).has_checkin_today);
    } catch (error) {
      toastFailure(error, i18nKey('Check-in failed'));
      askAgain((info) => info);
      return false;
    }
    trackQuestCompleted(quest, gems);
    askAgain(done);
    updateAndroidWidgetCheckIn();
    return true;
  }

  return {
    isCheckingIn,
    /** A press that is ignored has no end to tell. */
    checkIn: (onEnd: (isDone: boolean) => void) => start(() => attempt().then(onEnd)),
  };
}

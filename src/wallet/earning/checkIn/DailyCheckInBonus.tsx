import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import { trackQuestClick } from '#/analytics/questEvents';
import { sendEvent } from '#/analytics/sendEvent';
import { useTranslation } from '#/i18n/useTranslation';
import { useUserStore } from '#/stores/useUserStore';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { MissionButton } from '#/wallet/earning/MissionCard';
import { look } from '#/wallet/look';
import type { CheckInInfo } from '#/wallet/types';
import { DayCell, useWeekRewards } from './DayCell';
import { progressOf, replaceCheckinTotalGemCount } from './firstWeek';

/** The calendar of a new user's seven check-ins. */
export default function DailyCheckInBonus({ info, onOpen }: { info: CheckInInfo; onOpen: () => void }) {
  const { t, language } = useTranslation();
  const userId = useUserStore((state) => state.userId);
  const { rewards, total } = useWeekRewards();
  const { todayIndex: told, canCheckIn } = progressOf(info);
  // The service may count a check-in late: the mark never moves back for that.
  const [todayIndex, setTodayIndex] = useState(told);
  if (told > todayIndex || (canCheckIn && told !== todayIndex)) setTodayIndex(told);

  useEffect(
    () => sendEvent('checkin_task_exposure', { user_id: userId, source: 'starter_mission' }),
    [userId],
  );

  function open() {
    sendEvent('checkin_task_click', { user_id: userId, source: 'starter_mission' });
    trackQuestClick('starter');
    onOpen();
  }

  return (
    <View role="group" aria-label={t('Continuous Check-in Task')} style={[look.card, styles.card]}>
      <View style={look.row}>
        <View style={styles.texts}>
          <Text style={look.title}>{t('Continuous Check-in Task')}</Text>
          <Text style={look.note}>
            {replaceCheckinTotalGemCount(t('Check in for 7 consecutive days to get 490 gems!'), total)}
          </Text>
        </View>
        <MissionButton
          buttonText={t(canCheckIn ? 'Check In Today' : 'Checked In')}
          disabled={!canCheckIn}
          fontSize={language === 'ja' ? s(11) : undefined}
          onPress={open}
        />
      </View>
      <View style={styles.days}>
        {[...rewards.keys()].map((index) => (
          <DayCell key={index} form="small" index={index} todayIndex={todayIndex} canCheckIn={canCheckIn} />
        ))}
      </View>
    </View>
  );
}

const styles = ScaledSheet.create({
  card: { gap: 12 },
  texts: { flex: 1, gap: 4 },
  days: { flexDirection: 'row', marginHorizontal: -2.5 },
});

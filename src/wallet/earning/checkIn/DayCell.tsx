import Check from 'lucide-react-native/icons/check';
import { View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { WholeWords } from '#/platform/drawing/WholeWords';
import { useUserStore } from '#/stores/useUserStore';
import { GemIcon } from '#/ui/icons/GemIcon';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { GemPile } from '#/wallet/pictures';
import {
  getNewUserCheckinRewards,
  getNewUserCheckinTotalGemCount,
  isHighlightedCheckinReward,
  type Progress,
} from './firstWeek';

export function useWeekRewards() {
  const info = useUserStore((state) => state.checkinRewardInfo);
  const rewards = getNewUserCheckinRewards(info);
  return { rewards, total: getNewUserCheckinTotalGemCount(info, rewards) };
}

interface Props extends Progress {
  index: number;
  /** "small" stands on the calendar, with its label below; "wide" is the popup's last day. */
  form: 'small' | 'large' | 'wide';
}

/** One of the seven days. */
export function DayCell({ index, todayIndex, canCheckIn, form }: Props) {
  const { t } = useTranslation();
  const { rewards } = useWeekRewards();
  const gems = rewards[index]!;
  const reward = `+${gems}`;
  const isToday = index === todayIndex;
  const isDone = index < todayIndex || (isToday && !canCheckIn);
  const isRich = form === 'wide' || isHighlightedCheckinReward(gems, rewards);

  const label = (
    <WholeWords style={[styles.label, isToday && styles.todayLabel]}>
      {isToday ? t('Today') : t('Day', { day: index + 1 })}
    </WholeWords>
  );
  const amount = <WholeWords style={[styles.amount, isRich && styles.rich]}>{reward}</WholeWords>;
  const picture = (
    <View>
      <View style={isDone && styles.taken}>
        {form === 'wide' ? <GemPile size={s(60)} /> : <GemIcon size={s(form === 'small' ? 22 : 30)} />}
      </View>
      {isDone && (
        <View role="img" aria-label={t('Checked In')} style={styles.check}>
          <Icon icon={Check} size={s(form === 'small' ? 18 : 24)} />
        </View>
      )}
    </View>
  );
  const box = [styles.box, isToday && styles.today];

  if (form === 'wide') {
    return (
      <View style={[box, styles.wide]}>
        {picture}
        <View style={styles.beside}>
          {label}
          {amount}
        </View>
      </View>
    );
  }
  return (
    <View style={[styles.cell, form === 'small' && [styles.narrow, isToday && styles.asWideAsLabel]]}>
      <View style={box}>
        {form === 'large' && label}
        {picture}
        {amount}
      </View>
      {form === 'small' && label}
    </View>
  );
}

const styles = ScaledSheet.create({
  cell: { flexGrow: 1, flexBasis: 0, gap: 5 },
  narrow: { paddingHorizontal: 2.5 },
  // Some languages have a long word for today.
  asWideAsLabel: { flexGrow: 0, flexBasis: 'auto', minWidth: `${100 / 7}%` },
  box: {
    alignItems: 'center',
    gap: 3,
    paddingVertical: 8,
    borderRadius: 10,
    borderWidth: 1,
    borderColor: 'transparent',
    backgroundColor: colors.surfaceRaised,
  },
  today: { borderColor: colors.accentLight, backgroundColor: 'rgba(244, 162, 148, 0.14)' },
  // Two cells and the gap between them.
  wide: { flexGrow: 2, flexBasis: 8, flexDirection: 'row', justifyContent: 'center', gap: 8 },
  beside: { flexShrink: 1, alignItems: 'center', gap: 4 },
  label: { color: colors.textSoft, fontSize: 11, textAlign: 'center' },
  todayLabel: { color: colors.text, fontWeight: '600' },
  amount: { color: colors.text, fontSize: 12, fontWeight: '600' },
  rich: { color: colors.accentLight },
  taken: { opacity: 0.35 },
  check: {
    position: 'absolute',
    width: '100%',
    height: '100%',
    alignItems: 'center',
    justifyContent: 'center',
  },
});

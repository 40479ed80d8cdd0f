import { Image } from 'expo-image';
import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Heart from 'lucide-react-native/icons/heart';
import { Pressable, Text, View } from 'react-native';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { art } from '#/relationship/art';
import { relationshipAccent } from '#/relationship/levelLook';
import { IconButton } from '#/ui/controls/IconButton';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import {
  formatDateParam,
  getCalendarDates,
  getMonthYearString,
  isAnniversaryDate,
  startOfMonth,
} from './calendarDates';

const weekdays = [
  i18nKey('Sun'),
  i18nKey('Mon'),
  i18nKey('Tue'),
  i18nKey('Wed'),
  i18nKey('Thu'),
  i18nKey('Fri'),
  i18nKey('Sat'),
];

const isWeekend = (weekday: number) => weekday === 0 || weekday === 6;

interface Props {
  month: Date;
  /** A date key, as are the days of the marks. */
  selected: string;
  marks: { chatDays: string[]; unreadDays: string[]; firstDay?: Date };
  onMonthChange: (month: Date) => void;
  onDateSelect: (day: Date) => void;
}

/** A month, with a heart on every day that had a chat. */
export function Calendar(props: Props) {
  const { month, onMonthChange } = props;
  const { t, language } = useTranslation();
  const turn = (months: number) => onMonthChange(startOfMonth(month, months));
  return (
    <View style={styles.card}>
      <View style={styles.header}>
        <Text role="heading" style={styles.month}>
          {getMonthYearString(month, language)}
        </Text>
        <IconButton icon={ChevronLeft} label={t('Previous')} onPress={() => turn(-1)} />
        <IconButton icon={ChevronRight} label={t('Next')} onPress={() => turn(1)} />
      </View>
      <View style={styles.grid}>
        {weekdays.map((name, weekday) => (
          <Text key={name} style={[styles.weekday, isWeekend(weekday) && styles.weekend]}>
            {t(name)}
          </Text>
        ))}
        {getCalendarDates(month.getFullYear(), month.getMonth()).map((day) => (
          <Day key={day.getTime()} day={day} {...props} />
        ))}
      </View>
      <Text style={styles.hint}>
        {t('Each day you chat lights up a heart. Keep chatting every day to maintain your streak.')}
      </Text>
    </View>
  );
}

function Day({ day, month, selected, marks, onDateSelect }: Props & { day: Date }) {
  const date = formatDateParam(day);
  const isInMonth = day.getMonth() === month.getMonth();
  const isUnread = marks.unreadDays.includes(date);
  const hasHeart = !isUnread && marks.chatDays.includes(date);
  const hasCake = !isUnread && !!marks.firstDay && isAnniversaryDate(day, marks.firstDay);
  return (
    <Pressable
      role="radio"
      aria-label={date}
      aria-checked={date === selected}
      onPress={() => onDateSelect(day)}
      style={[styles.day, date === selected && styles.selected, !isInMonth && styles.outside]}
    >
      {hasHeart && (
        <View style={styles.behind}>
          <Icon icon={Heart} size={s(36)} color="#A8344F" isFilled />
        </View>
      )}
      {isUnread && <Image source={art.diary} style={[styles.behind, styles.mark]} testID="unread-diary" />}
      {hasCake ? (
        <Image source={art.anniversary} style={hasHeart ? styles.smallMark : styles.mark} />
      ) : (
        <Text style={[styles.number, isInMonth && isWeekend(day.getDay()) && !isUnread && styles.weekend]}>
          {day.getDate()}
        </Text>
      )}
    </Pressable>
  );
}

/** A hair less than a seventh, so that rounding never wraps a week. */
const COLUMN = '14.28%';

const styles = ScaledSheet.create({
  card: { paddingHorizontal: 14, borderRadius: 16, backgroundColor: colors.surfaceRaised },
  header: { height: 52, flexDirection: 'row', alignItems: 'center', gap: 10 },
  month: { ...textStyles.heading, flex: 1 },
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    paddingBottom: 8,
    borderTopWidth: 0.5,
    borderBottomWidth: 0.5,
    borderColor: colors.divider,
  },
  weekday: { width: COLUMN, paddingVertical: 10, fontSize: 10, color: colors.textSoft, textAlign: 'center' },
  weekend: { color: relationshipAccent },
  day: {
    width: COLUMN,
    height: 45,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 7,
    borderWidth: 1,
    borderColor: 'transparent',
  },
  selected: { borderColor: relationshipAccent },
  outside: { opacity: 0.3 },
  behind: { position: 'absolute' },
  mark: { width: 36, height: 36 },
  smallMark: { width: 20, height: 20, marginBottom: 3 },
  number: { fontSize: 12, color: colors.text },
  hint: { paddingVertical: 12, fontSize: 12, lineHeight: 17, color: colors.textDisabled },
});

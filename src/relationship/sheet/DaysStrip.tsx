import { useNavigation } from '@react-navigation/native';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Heart from 'lucide-react-native/icons/heart';
import { Pressable } from 'react-native';
import useSWR from 'swr';
import { HighlightedText } from '#/i18n/HighlightedText';
import { useTranslation } from '#/i18n/useTranslation';
import type { ChatStackParamList, StackNavigation } from '#/navigation/routeTypes';
import { relationshipAccent } from '#/relationship/levelLook';
import { RedDot } from '#/relationship/RedDot';
import { getRelationshipSummary } from '#/relationship/relationshipApi';
import { useRedDotStatus } from '#/relationship/useRedDotStatus';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';

/** The days together and in a row; it leads to their calendar. */
export function DaysStrip({ characterId }: { characterId: string }) {
  const { t } = useTranslation();
  const navigation = useNavigation<StackNavigation<ChatStackParamList>>();
  const { data } = useSWR(
    ['/user/character/relationship/reward/get', characterId],
    ([, id]) => getRelationshipSummary(id),
    { revalidateOnFocus: false },
  );
  const hasNews = !!useRedDotStatus(characterId)?.calendar_status;
  const text =
    data === undefined
      ? t('Days Together')
      : t('daysStatsText', {
          daysTogetherCount: data?.chat_stats?.total_chat_days ?? 0,
          daysStreakCount: data?.chat_stats?.current_streak_days ?? 0,
        });

  return (
    <Pressable
      role="button"
      onPress={() => navigation.navigate('DaysTogether', { characterId })}
      style={styles.strip}
    >
      <Icon icon={Heart} size={s(16)} color="#F35757" isFilled />
      <HighlightedText text={text} style={styles.text} highlightStyle={styles.count} />
      <Icon icon={ChevronRight} size={s(16)} color={colors.textSoft} />
      {hasNews && <RedDot style={styles.dot} />}
    </Pressable>
  );
}

const styles = ScaledSheet.create({
  strip: {
    minHeight: 36,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginHorizontal: 12,
    marginBottom: 6,
    paddingHorizontal: 12,
    borderRadius: 18,
    backgroundColor: 'rgba(61, 44, 41, 0.97)',
  },
  text: { ...textStyles.small, flex: 1 },
  count: { color: relationshipAccent, fontWeight: 'bold' },
  dot: { top: 3, right: 6 },
});

import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useStore } from 'zustand';
import { useChatRoleCard } from '#/character/roleCard/useChatRoleCard';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { useTranslation } from '#/i18n/useTranslation';
import type { ChatStackParamList, StackScreenProps } from '#/navigation/routeTypes';
import { onForeground } from '#/platform/device/onForeground';
import { PortraitGround } from '#/relationship/PortraitGround';
import { WexlyHeader } from '#/ui/controls/WexlyHeader';
import { AppBackground } from '#/ui/theme/AppBackground';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { Calendar } from './Calendar';
import { formatDateParam, startOfMonth } from './calendarDates';
import { DaysTogetherHeader } from './DaysTogetherHeader';
import { DiaryCard } from './DiaryCard';
import { DiaryGuide } from './DiaryGuide';
import { ownDiary, theirDiary } from './diaries';
import { useCalendarMarks } from './useCalendarMarks';
import { useDiaryPage } from './useDiaryPage';

/** The days on which the user and a character talked, and what each of them wrote about a day. */
export function DaysTogetherPage({ route }: StackScreenProps<ChatStackParamList, 'DaysTogether'>) {
  const { characterId } = route.params;
  const { t } = useTranslation();
  const face = useStore(getChatPreloadCache(characterId), (state) => state.faceUrl) ?? '';
  const { data: roleCard } = useChatRoleCard(characterId);
  const [date, setDate] = useState(() => formatDateParam(new Date()));
  const [month, setMonth] = useState(() => startOfMonth(new Date()));
  const { marks, markRead, counts, countAgain } = useCalendarMarks(characterId, month, date);
  const own = useDiaryPage(ownDiary, characterId, date);
  const theirs = useDiaryPage(theirDiary, characterId, date);

  function select(day: Date) {
    const selected = formatDateParam(day);
    setDate(selected);
    setMonth(startOfMonth(day));
    void markRead(selected);
  }

  const lastToday = useRef(date);
  const followToday = useEffectEvent(() => {
    const today = new Date();
    const wasToday = date === lastToday.current;
    lastToday.current = formatDateParam(today);
    if (wasToday && date !== lastToday.current) select(today);
  });
  // Left open overnight, the page would put the morning's words under yesterday.
  useEffect(() => onForeground(() => followToday()), []);

  function retry() {
    void countAgain();
    own.retry();
    theirs.retry();
  }

  function ownHint() {
    if (own.state === 'loading') return t('Loading diary...');
    if (own.state === 'error') return t('Failed to load diary');
    return t("Write down today's moments and the words you want to keep. Up to 1k words.");
  }

  return (
    <AppBackground>
      <PortraitGround characterId={characterId} darkness={0.7} />
      <WexlyHeader title={t('Days Together')} />
      <DiaryGuide
        isWanted={theirs.state === 'ready'}
        face={face}
        bottomOffset={90}
        contentContainerStyle={styles.page}
      >
        <DaysTogetherHeader
          characterAvatar={face}
          roleCardAvatar={roleCard?.role_pic_url}
          {...counts}
          onRetry={retry}
        />
        <Calendar
          month={month}
          selected={date}
          marks={marks}
          onMonthChange={setMonth}
          onDateSelect={select}
        />
        <DiaryCard title={t('My Diary Today')} page={own} hint={ownHint()} maxLength={1000} onRetry={retry} />
        {theirs.state === 'ready' && (
          <DiaryCard
            title={t('Their Diary Today')}
            page={theirs}
            hint={t('No diary for this day yet')}
            maxLength={5000}
          />
        )}
      </DiaryGuide>
    </AppBackground>
  );
}

const styles = ScaledSheet.create({ page: { gap: 16, padding: 16, paddingTop: 8 } });

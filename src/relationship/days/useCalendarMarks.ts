import { useEffect } from 'react';
import useSWR from 'swr';
import { recordsOf, textsOf } from '#/lib/shapes';
import { refreshRedDotStatus } from '#/relationship/useRedDotStatus';
import { formatDateParam, parseDateFromString } from './calendarDates';
import { getChatCalendar, getChatSummaryCalendar } from './daysApi';
import type { DiaryPage } from './useDiaryPage';

const monthOf = (character_id: string, date: Date) => ({
  character_id,
  year: date.getFullYear(),
  month: date.getMonth() + 1,
});

const toDateKey = (text: string) => formatDateParam(parseDateFromString(text));

/** What the calendar marks in a month, by date key, and the counts above it. `theirs` is the diary of the opened day. */
export function useCalendarMarks(
  characterId: string,
  month: Date,
  opened: string,
  theirs: DiaryPage['state'],
) {
  const {
    data: chats,
    error,
    isValidating,
    mutate: countAgain,
  } = useSWR(
    ['/user/character/chat_calendar/get', monthOf(characterId, month)] as const,
    ([, asked]) => getChatCalendar(asked),
    { keepPreviousData: true },
  );
  const { data: diaries, mutate: markAgain } = useSWR(
    ['/user/character/chat_summary/calendar', monthOf(characterId, month)] as const,
    ([, asked]) => getChatSummaryCalendar(asked),
    { revalidateOnFocus: false },
  );
  const unreadDays = recordsOf(diaries?.summary_dates, 'date')
    .filter(({ is_read }) => !is_read)
    .map(({ date }) => toDateKey(date));

  // Asking for a diary is what makes it read.
  const wasJustRead = unreadDays.includes(opened) && (theirs === 'ready' || theirs === 'absent');
  useEffect(() => {
    if (!wasJustRead) return;
    void markAgain();
    void refreshRedDotStatus(characterId);
  }, [wasJustRead, markAgain, characterId]);

  return {
    counts: {
      isCounting: chats === undefined,
      hasFailed: chats === undefined && !!error && !isValidating,
      meetDays: chats?.total_chat_days ?? 0,
      streakDays: chats?.current_streak_days ?? 0,
    },
    countAgain,
    marks: {
      chatDays: textsOf(chats?.chat_dates).map(toDateKey),
      // The opened day's mark is off at once.
      unreadDays: unreadDays.filter((date) => date !== opened || theirs === 'error'),
      firstDay: chats?.first_chat_date ? parseDateFromString(chats.first_chat_date) : undefined,
    },
  };
}

import { useEffect, useEffectEvent, useState } from 'react';
import useSWR, { mutate } from 'swr';
import { recordsOf, textsOf } from '#/lib/shapes';
import { refreshRedDotStatus } from '#/relationship/useRedDotStatus';
import { firstDayOf, formatDateParam, parseDateFromString } from './calendarDates';
import { getChatCalendar, getChatSummary, getChatSummaryCalendar } from './daysApi';

const monthOf = (character_id: string, date: Date) => ({
  character_id,
  year: date.getFullYear(),
  month: date.getMonth() + 1,
});

const summaryKey = (characterId: string, date: Date) =>
  ['/user/character/chat_summary/calendar', monthOf(characterId, date)] as const;

const toDateKey = (text: string) => formatDateParam(parseDateFromString(text));

/** What the calendar marks in a month, by date key, and the counts above it. `opened` is the day that is shown. */
export function useCalendarMarks(characterId: string, month: Date, opened: string) {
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
  const { data: diaries } = useSWR(
    summaryKey(characterId, month),
    ([, asked]) => getChatSummaryCalendar(asked),
    { revalidateOnFocus: false },
  );

  /** Their marks are off at once; afterwards the service's word counts again. */
  const [beingRead, setBeingRead] = useState<string[]>([]);
  const unreadDays = recordsOf(diaries?.summary_dates, 'date')
    .filter(({ is_read }) => !is_read)
    .map(({ date }) => toDateKey(date))
    .filter((date) => !beingRead.includes(date));

  async function markRead(date: string) {
    if (!unreadDays.includes(date)) return;
    setBeingRead((dates) => [...dates, date]);
    // Asking for a diary is what makes it read.
    await getChatSummary({ character_id: characterId, date })
      .then(() =>
        Promise.all([
          mutate(summaryKey(characterId, parseDateFromString(date))),
          refreshRedDotStatus(characterId),
        ]),
      )
      .catch(() => {});
    setBeingRead((dates) => dates.filter((other) => other !== date));
  }

  // The page opens with a day that nobody has tapped.
  const readOpened = useEffectEvent(() => markRead(opened));
  useEffect(() => {
    if (diaries) void readOpened();
  }, [diaries]);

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
      unreadDays,
      firstDay: firstDayOf(chats?.first_chat_date),
    },
    markRead,
  };
}

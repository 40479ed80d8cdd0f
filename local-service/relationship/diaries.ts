import { DAY_MS, nowInSeconds } from '../clock';
import { type Endpoints, forUser, invalid, type UserCall } from '../endpoint';
import { type Bond, bondIn } from './Bond';
import { compose } from './compose';

const [NO_DIARY, WRITTEN] = [0, 2];

const dateOf = (day: number): string => new Date(day * DAY_MS).toISOString().slice(0, 10);

export function writeDiary({ theirDiary, character }: Bond, day: number, readAt = 0): void {
  const date = dateOf(day);
  if (!theirDiary.has(date)) theirDiary.set(date, { content: compose(character, 'diary', date)[0]!, readAt });
}

/** Once the diary is claimed, the character writes about every day with a chat. */
function theirDiaryOf(bond: Bond): Bond['theirDiary'] {
  if (bond.claimed('calendar_summary')) for (const day of bond.days.keys()) writeDiary(bond, day);
  return bond.theirDiary;
}

export const hasUnreadDiary = (bond: Bond): boolean =>
  [...theirDiaryOf(bond).values()].some(({ readAt }) => !readAt);

export const chatStatsOf = ({ days, streak }: Bond) => ({
  total_chat_days: days.size,
  current_streak_days: streak,
});

const isInMonth = (date: string, { body }: UserCall): boolean =>
  date.startsWith(`${body.year}-${String(body.month).padStart(2, '0')}`);

function dateIn({ body }: UserCall): string {
  if (!/^\d{4}-\d\d-\d\d$/.test(body.date)) throw invalid('Invalid date');
  return body.date;
}

function contentIn({ body: { content } }: UserCall, limit: number): string {
  if (typeof content !== 'string' || content.length > limit) throw invalid('Invalid content');
  return content;
}

export const diaryEndpoints: Endpoints = {
  '/user/character/chat_calendar/get': forUser((call) => {
    const bond = bondIn(call);
    const dates = [...bond.days.keys()].map(dateOf).sort();
    return {
      chat_dates: dates.filter((date) => isInMonth(date, call)),
      first_chat_date: dates[0] ?? '',
      ...chatStatsOf(bond),
    };
  }),
  '/user/character/chat_summary/calendar': forUser((call) => ({
    summary_dates: [...theirDiaryOf(bondIn(call))]
      .filter(([date]) => isInMonth(date, call))
      .map(([date, { readAt }]) => ({ date, is_read: readAt > 0 })),
  })),

  '/user/character/chat_diary/get': forUser((call) => ({
    content: bondIn(call).ownDiary.get(dateIn(call)) ?? '',
  })),
  '/user/character/chat_diary/save': forUser((call) => {
    bondIn(call).ownDiary.set(dateIn(call), contentIn(call, 1000));
  }),

  /** Whoever asks for a day has read it. */
  '/user/character/chat_summary/get': forUser((call) => {
    const bond = bondIn(call);
    const date = dateIn(call);
    const entry = theirDiaryOf(bond).get(date);
    if (entry) entry.readAt ||= nowInSeconds();
    return {
      summary_content: entry?.content ?? '',
      summary_status: entry ? WRITTEN : NO_DIARY,
      chat_rounds: bond.days.get(Date.parse(date) / DAY_MS) ?? 0,
      read_at: entry?.readAt ?? 0,
    };
  }),
  '/user/character/chat_summary/update': forUser((call) => {
    const entry = theirDiaryOf(bondIn(call)).get(dateIn(call));
    if (!entry) throw invalid('There is no diary for this day');
    entry.content = contentIn(call, 5000);
  }),
};

import { authPost } from '#/net/authClient';
import { readRecord } from '#/net/reads';
import type {
  CharacterDay,
  CharacterMonth,
  ChatCalendar,
  ChatSummary,
  SummaryCalendar,
} from '#/relationship/types';

type Entry = CharacterDay & { content: string };

export const getChatCalendar = (month: CharacterMonth) =>
  readRecord<ChatCalendar>('/user/character/chat_calendar/get', month, {
    chat_dates: [''],
    first_chat_date: '',
    total_chat_days: 0,
    current_streak_days: 0,
  });

export const getChatSummaryCalendar = (month: CharacterMonth) =>
  readRecord<SummaryCalendar>('/user/character/chat_summary/calendar', month, {
    summary_dates: [{ date: '', is_read: false }],
  });

/** What the user wrote on a day. */
export const getChatDiary = (day: CharacterDay) =>
  readRecord<{ content?: string }>('/user/character/chat_diary/get', day, { content: '' });

export async function saveChatDiary(entry: Entry) {
  await authPost('/user/character/chat_diary/save', entry);
  return true;
}

/** What the character wrote on a day. */
export const getChatSummary = (day: CharacterDay) =>
  readRecord<ChatSummary>('/user/character/chat_summary/get', day, {
    summary_content: '',
    summary_status: 0,
    chat_rounds: 0,
    read_at: 0,
  });

export async function updateChatSummary(entry: Entry) {
  await authPost('/user/character/chat_summary/update', entry);
  return true;
}

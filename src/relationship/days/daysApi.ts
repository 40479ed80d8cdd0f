import { authPost } from '#/net/authClient';
import { authRead } from '#/net/reads';
import type {
  CharacterDay,
  CharacterMonth,
  ChatCalendar,
  ChatSummary,
  SummaryCalendar,
} from '#/relationship/types';

type Entry = CharacterDay & { content: string };

export const getChatCalendar = (month: CharacterMonth) =>
  authRead<ChatCalendar>('/user/character/chat_calendar/get', month);

export const getChatSummaryCalendar = (month: CharacterMonth) =>
  authRead<SummaryCalendar>('/user/character/chat_summary/calendar', month);

/** What the user wrote on a day. */
export const getChatDiary = (day: CharacterDay) =>
  authRead<{ content?: string }>('/user/character/chat_diary/get', day);

export async function saveChatDiary(entry: Entry) {
  await authPost('/user/character/chat_diary/save', entry);
  return true;
}

/** What the character wrote on a day. */
export const getChatSummary = (day: CharacterDay) =>
  authRead<ChatSummary>('/user/character/chat_summary/get', day);

export async function updateChatSummary(entry: Entry) {
  await authPost('/user/character/chat_summary/update', entry);
  return true;
}

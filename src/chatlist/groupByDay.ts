import type { ChattedItem } from '#/chatdata/types';
import { formatChatMapTime } from '#/ui/text/times';

export interface ChatDay {
  /** Its place in the corridor: the days behind may change while it stays where it is. */
  key: string;
  /** Empty for a row that only fills the corridor, and for chats without a time. */
  title: string;
  items: ChattedItem[];
}

/** A corridor shorter than this would look like a shelf. */
const FEWEST_DAYS = 3;

/** The chats by the day of their latest message. The days stand as their first chats do in the list. */
export function groupByDay(items: ChattedItem[], language: string): ChatDay[] {
  const days = new Map<string, ChattedItem[]>();
  for (const item of items) {
    const title = formatChatMapTime(item.latest_time * 1000, language);
    const day = days.get(title);
    if (day) day.push(item);
    else days.set(title, [item]);
  }
  const rows = [...days];
  while (rows.length < FEWEST_DAYS) rows.push(['', []]);
  return rows.map(([title, chats], place) => ({ key: String(place), title, items: chats }));
}

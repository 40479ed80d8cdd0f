import dayjs from 'dayjs';
import { wordsOf } from '#/chat/text/wordsOf';
import type { ChattedItem } from '#/chatdata/types';
import { isInHtml } from '#/net/characterKinds';
import { formatDigits } from '#/ui/text/times';

/** What a row says of a chat in one line. Empty when there is nothing to say. */
export function getLastMessageText(item: ChattedItem, language?: string): string {
  if (item.item_type === 'game') return item.introduction ?? '';
  const text = wordsOf(
    item.last_message_content || item.greeting || '',
    item.item_name,
    item.is_translated ? language : 'en',
  );
  return isInHtml(item.content_type) ? wordsOfHtml(text) : text;
}

const wordsOfHtml = (html: string): string =>
  html
    .replace(/<(html-box|style|script)\b[\s\S]*?<\/\1>|<\/?[a-z][^>]*>|&nbsp;/gi, ' ')
    .replace(/\s+/g, ' ')
    .trim();

/** 9:05 today, 03/07 this year, 12/31/24 before; nothing without a time. */
export function formatRowTime(time: number, today: number, language = 'en'): string {
  if (!time) return '';
  const moment = dayjs(time);
  if (moment.isSame(today, 'day')) return moment.format('H:mm');
  return formatDigits(moment, moment.isSame(today, 'year') ? 'MM/DD' : 'MM/DD/YY', language);
}

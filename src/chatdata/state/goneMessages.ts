import type { ChatMessage } from '#/chatdata/types';
import { isSameMessage } from './findArrived';
import {
  type ChatRows,
  GREETING_KEY,
  incomingItems,
  indexOfItem,
  isConfirmed,
  isLocal,
  isSamePlace,
  sequenceNumber,
} from './mergeMessages';
import { isChatMediaMessage } from './messageKinds';

/** A page of the history: all that the service has between two numbers. */
export interface HistoryPage {
  /** The oldest first; pictures and videos have rows of their own. */
  rows: readonly ChatMessage[];
  /** It ends with this number. The newest page has no end. */
  end?: number;
  /** What was there when it was asked for: the page knows nothing of what has changed since. */
  before: ChatRows['messages'];
  /** It tells of pictures and videos, too. */
  hasMedia: boolean;
}

/** So many messages tell whether a page belongs to what was known before it. A few may have been changed since. */
const JOINT = 4;

interface Gone {
  keys: string[];
  /** Nothing leads on from what was known before the newest page: that belonged to another conversation. */
  isOther: boolean;
}

/**
 * What is no longer so, as a page tells: the conversation was cut, or exchanged for another one, maybe on another
 * device. What waits to be sent or is being made stays.
 */
export function goneMessages({ messages, messageIds }: ChatRows, page: HistoryPage): Gone {
  const texts = page.rows.filter(isConfirmed);
  const items = page.rows.filter(isChatMediaMessage).flatMap(incomingItems);
  const start = texts.length > 0 ? Math.min(...texts.map(sequenceNumber)) : 0;
  const end = page.end ?? Infinity;
  const older: string[] = [];
  const gone: string[] = [];
  /** Whether the messages that are known already, from the oldest on, are those of the page. */
  const isSame: boolean[] = [];

  const hasLostItems = ({ mediaItems = [] }: ChatMessage): boolean =>
    page.hasMedia &&
    mediaItems.every((item) => !item.taskId) &&
    mediaItems.some((item) => indexOfItem(items, item) < 0);

  for (const key of [...messageIds].reverse()) {
    const row = messages[key]!;
    if (row.type !== 'message' || key === GREETING_KEY || isLocal(row)) continue;
    const isMedia = isChatMediaMessage(row);
    // The key of pictures and videos begins with the number of their message.
    const number = isMedia ? Number.parseInt(key, 10) : sequenceNumber(row);
    if (number > end) continue;
    const isKnown = page.before[key] === row;
    if (number < start) {
      if (isKnown) older.push(key);
      continue;
    }
    const record = page.rows.find((one) =>
      isMedia ? sequenceNumber(one) === number : isSamePlace(one, row),
    );
    let isGone = !record || (isMedia && hasLostItems(row));
    if (record && !isMedia) {
      const wasSame = isSame.at(-1) ?? true;
      isSame.push(isSameMessage(row, record));
      // A single text that differs was changed, or told anew.
      isGone = !wasSame && !isSame.at(-1);
    }
    if (isKnown && isGone) gone.push(key);
  }
  const first = isSame.slice(0, JOINT);
  const isJoined = first.length > 0 && first.filter(Boolean).length >= first.length / 2;
  const isOther = page.end === undefined && !isJoined;
  return { keys: isOther ? [...older, ...gone] : gone, isOther };
}

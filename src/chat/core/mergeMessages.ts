import { shallow } from 'zustand/vanilla/shallow';
import { isMediaType, normalizeMessageContent } from './messageKinds';
import type { ChatMessage, HistoryRecord, MediaItem } from './types';

/** The rows of a chat by their keys, and the keys from the newest to the oldest. */
export interface ChatRows {
  messages: Record<string, ChatMessage>;
  messageIds: string[];
}

/** A row, or a record as the service sends it. */
export type IncomingMessage = Omit<ChatMessage, 'type'> & { type?: string };

export const GREETING_KEY = '1';
export const SPACER_KEY = '0';
export const NOTICE_KEY = '-1';

export const sequenceNumber = ({ sequence }: { sequence?: string | number }): number => Number(sequence) || 0;

export const lastSequence = (messages: Record<string, ChatMessage>): number =>
  Object.values(messages).reduce((last, row) => Math.max(last, sequenceNumber(row)), 0);

/** Rows of different kinds may have the same number and never take each other's place. */
const kindOf = ({ content_type = 'text' }: IncomingMessage): string =>
  isMediaType(content_type) || content_type === 'relationship_reward' || content_type === 'call_record'
    ? content_type
    : 'text';

/** Made on this device, and not known to have reached the service. */
export const isLocal = (row: ChatMessage): boolean => row.status === 'pending' || row.status === 'failed';

/** The record is the service's word on this row. */
function settles(record: IncomingMessage, row: ChatMessage): boolean {
  if (kindOf(record) !== kindOf(row)) return false;
  if (!isLocal(row)) return true;
  if (record.sender_type !== row.sender_type) return false;
  return (
    row.sender_type !== 'user' ||
    normalizeMessageContent(record.content) === normalizeMessageContent(row.content)
  );
}

/** Finds the key of each record: its id, or that of the row that waits for it, or its number. */
function keyFinder(messages: Record<string, ChatMessage>): (record: IncomingMessage) => string | undefined {
  const renamed = new Map<string, string[]>();
  for (const [key, row] of Object.entries(messages)) {
    const number = String(row.sequence);
    if (key !== number) renamed.set(number, [...(renamed.get(number) ?? []), key]);
  }
  return (record) => {
    if (record.id) return record.id;
    if (record.sequence === undefined || record.sequence === null || record.sequence === '') return undefined;
    const number = String(record.sequence);
    const waiting = renamed.get(number)?.find((key) => settles(record, messages[key]!));
    if (waiting) return waiting;
    const row = messages[number];
    return !row || kindOf(row) === kindOf(record) ? number : `${number}-${kindOf(record)}`;
  };
}

const contentItem = (content: string): MediaItem => ({ url: content, loading: false });

function incomingItems({ mediaItems, content }: IncomingMessage): MediaItem[] {
  if (mediaItems?.length) return mediaItems;
  return [content ? contentItem(content) : { loading: true }];
}

const isSameText = (one?: string | number, other?: string | number) =>
  one !== undefined && one !== null && one !== '' && String(one) === String(other);

function indexOfItem(items: MediaItem[], item: MediaItem): number {
  // Two pictures may be on their way at once.
  if (item.loading && item.taskId) return -1;
  for (const field of ['sequence', 'material_id', 'url'] as const) {
    const index = items.findIndex((other) => isSameText(other[field], item[field]));
    if (index >= 0) return index;
  }
  return -1;
}

const itemRank = ({ sequence }: MediaItem) => (sequence === undefined ? Infinity : Number(sequence));

function mergeItems(old: MediaItem[], incoming: MediaItem[]): MediaItem[] {
  const items = [...old];
  for (const item of incoming) {
    const index = indexOfItem(items, item);
    if (index < 0) items.push(item);
    else items[index] = { ...items[index], ...item };
  }
  return items.sort((one, other) =>
    itemRank(one) === itemRank(other) ? 0 : itemRank(one) - itemRank(other),
  );
}

function mergeMedia(old: ChatMessage | undefined, record: IncomingMessage): ChatMessage {
  const { retellHistory, currentRetellIndex, ...fields } = record;
  const incoming = incomingItems(record);
  const oldItems = old?.mediaItems?.length ? old.mediaItems : old?.content ? [contentItem(old.content)] : [];
  const mediaItems = mergeItems(oldItems, incoming);
  const content = incoming.at(-1)?.url || old?.content || '';
  const last = mediaItems.length - 1;
  const isSameCount = mediaItems.length === (old?.mediaItems?.length ?? 0);
  const hasAddress = !!content || incoming.some((item) => item.url);
  return {
    ...fields,
    type: 'message',
    mediaItems,
    content,
    currentMediaIndex: isSameCount ? Math.min(old?.currentMediaIndex ?? last, last) : last,
    status: record.status ?? (hasAddress ? undefined : old?.status),
  };
}

/** A reply keeps the versions that it was retold in, and goes on showing the one that the user chose. */
function mergeText(old: ChatMessage | undefined, record: IncomingMessage): ChatMessage {
  const row: ChatMessage = { ...record, type: 'message' };
  if (!old?.retellHistory || 'retellHistory' in record) return row;
  const { retellHistory, currentRetellIndex } = old;
  const isNewest = record.content === retellHistory.at(-1)?.content;
  return { ...row, content: isNewest ? old.content : row.content, retellHistory, currentRetellIndex };
}

/** Old and new place of every row: the newest first, and the two rows above the greeting last. */
function sortKeys(keys: string[], messages: Record<string, ChatMessage>): string[] {
  const rank = (key: string): number => {
    if (key === SPACER_KEY) return -1;
    if (key === NOTICE_KEY) return -2;
    const row = messages[key]!;
    const item = isMediaType(row.content_type) ? row.mediaItems?.[0] : undefined;
    return sequenceNumber(item?.sequence === undefined ? row : item);
  };
  const ranks = new Map(keys.map((key) => [key, rank(key)]));
  return [...keys].sort((one, other) => ranks.get(other)! - ranks.get(one)!);
}

/**
 * Puts messages into a chat. No record is ever changed in place, and one that says nothing new leaves the old
 * row as it is, so that only what changed is drawn again.
 */
export function mergeMessages(
  before: ChatRows,
  records: readonly (IncomingMessage | HistoryRecord)[],
  /** The text of the notice above the greeting, for those who see one. */
  notice?: string,
): ChatRows {
  const findKey = keyFinder(before.messages);
  const messages = { ...before.messages };
  const touched = new Set<string>();
  for (const record of records as IncomingMessage[]) {
    const key = findKey(record);
    if (!key) continue;
    const old = before.messages[key];
    const row = isMediaType(record.content_type) ? mergeMedia(old, record) : mergeText(old, record);
    messages[key] = old && shallow(old, row) ? old : row;
    touched.add(key);
  }

  // A message that never arrived may have a number that the service gave to another one: it moves to the end.
  const taken = new Set([...touched].map((key) => String(messages[key]!.sequence)));
  const displaced = before.messageIds.filter((key) => {
    const row = before.messages[key]!;
    return (
      !touched.has(key) && isLocal(row) && !isMediaType(row.content_type) && taken.has(String(row.sequence))
    );
  });
  for (const key of displaced.reverse()) {
    messages[key] = { ...messages[key]!, sequence: String(lastSequence(messages) + 1) };
  }

  const added = [...touched].filter((key) => !before.messages[key]);
  if (added.length === 0 && displaced.length === 0) return { messages, messageIds: before.messageIds };

  const messageIds = [...before.messageIds, ...added];
  if (messages[GREETING_KEY]) {
    if (notice !== undefined && !messages[NOTICE_KEY]) {
      messages[NOTICE_KEY] = { id: NOTICE_KEY, type: 'notice', content: notice };
      messageIds.push(NOTICE_KEY);
    }
    if (!messages[SPACER_KEY]) {
      messages[SPACER_KEY] = { id: SPACER_KEY, type: 'system', content: '' };
      messageIds.push(SPACER_KEY);
    }
  }
  return { messages, messageIds: sortKeys(messageIds, messages) };
}

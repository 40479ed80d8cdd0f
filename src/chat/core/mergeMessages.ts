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

/** A text of this device that waits for the service's word. */
const isWaiting = (row: ChatMessage): boolean => isLocal(row) && !isMediaType(row.content_type);

/** The record is the service's word on this row, which may have waited for it under another number. */
export function settles(record: IncomingMessage, row: ChatMessage): boolean {
  if (kindOf(record) !== kindOf(row)) return false;
  const isSameNumber = String(record.sequence) === String(row.sequence);
  if (row.sender_type !== 'user') return isSameNumber && record.sender_type !== 'user';
  return (
    record.sender_type === 'user' &&
    (isSameNumber || sequenceNumber(record) > (row.sentAfter ?? Infinity)) &&
    normalizeMessageContent(record.content) === normalizeMessageContent(row.content)
  );
}

/** Under which key a record stands: its id, or its number. */
function keyOf(record: IncomingMessage, { messages, messageIds }: ChatRows): string | undefined {
  const { id, sequence } = record;
  if (id || sequence === undefined || sequence === null || sequence === '') return id || undefined;
  const number = String(sequence);
  const kind = kindOf(record);
  const isSame = (row?: ChatMessage) => !!row && kindOf(row) === kind && String(row.sequence) === number;
  if (isMediaType(kind)) {
    const known = messageIds.find((key) => isSame(messages[key]));
    if (known) return known;
  }
  const other = messages[number];
  return !other || kindOf(other) === kind ? number : `${number}-${kind}`;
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

/**
 * A reply keeps the versions that it was retold in, and goes on showing the one that the user chose, unless the
 * service has another text than the newest of them.
 */
function mergeText(old: ChatMessage | undefined, record: IncomingMessage): ChatMessage {
  const row: ChatMessage = { ...record, type: 'message' };
  const { retellHistory, currentRetellIndex, content } = old ?? {};
  if ('retellHistory' in record || retellHistory?.at(-1)?.content !== record.content) return row;
  return { ...row, content: content!, retellHistory, currentRetellIndex };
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
  const messages = { ...before.messages };
  const waiting = before.messageIds.filter((key) => isWaiting(messages[key]!));
  const numbers = new Set<string>();
  for (const record of records as IncomingMessage[]) {
    const key = keyOf(record, before);
    if (!key) continue;
    const old = before.messages[key];
    const row = isMediaType(record.content_type) ? mergeMedia(old, record) : mergeText(old, record);
    messages[key] = old && shallow(old, row) ? old : row;
    numbers.add(String(row.sequence));

    const index = waiting.findIndex(
      (other) => other === key || (!record.id && settles(record, messages[other]!)),
    );
    const [settled] = index < 0 ? [] : waiting.splice(index, 1);
    if (settled && settled !== key) delete messages[settled];
  }

  // A message that never arrived may have a number that the service gave to another one: it moves to the end.
  const displaced = waiting.filter((key) => numbers.has(String(messages[key]!.sequence)));
  for (const key of displaced.reverse()) {
    messages[key] = { ...messages[key]!, sequence: String(lastSequence(messages) + 1) };
  }

  if (messages[GREETING_KEY]) {
    if (notice !== undefined) messages[NOTICE_KEY] ??= { id: NOTICE_KEY, type: 'notice', content: notice };
    messages[SPACER_KEY] ??= { id: SPACER_KEY, type: 'system', content: '' };
  }
  const kept = before.messageIds.filter((key) => messages[key]);
  const added = Object.keys(messages).filter((key) => !before.messages[key]);
  const isSameOrder = displaced.length + added.length === 0 && kept.length === before.messageIds.length;
  const messageIds = isSameOrder ? before.messageIds : sortKeys([...kept, ...added], messages);
  return { messages, messageIds };
}

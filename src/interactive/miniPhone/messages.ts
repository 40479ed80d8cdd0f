import dayjs from 'dayjs';
import { isRecord } from '#/lib/shapes';
import { PAGE_SIZE } from './miniPhoneApi';
import type { MiniPhoneDisplayItem, MiniPhoneMessage } from './types';

/** Lists of messages, the oldest first. Nothing here changes what it is given. */

const TIME_CHIP_GAP_MS = 300_000;

const finite = (number: number) => (Number.isFinite(number) ? number : undefined);
const readNumber = (value: unknown) => finite(Number(value));

/** In milliseconds; 0 when it can't be read. */
export function parseMiniPhoneTimestamp(timestamp: MiniPhoneMessage['timestamp']): number {
  const text = String(timestamp ?? '').trim();
  const number = readNumber(text);
  if (number === undefined) return dayjs(text).valueOf() || 0;
  return text.length <= 10 ? number * 1000 : number;
}

function payloadOf(content: unknown): Record<string, unknown> {
  try {
    const payload = /^\s*\{/.test(String(content)) && JSON.parse(String(content));
    return isRecord(payload) ? payload : {};
  } catch {
    return {};
  }
}

/** A clip's address and length come under two names each, on the message or in its content. */
function normalizeMiniPhoneMessage(message: MiniPhoneMessage): MiniPhoneMessage {
  const sources = [message, payloadOf(message.content)];
  const url = sources
    .flatMap((source) => [source.audio_url, source.audio_file_url])
    .map((value) => (typeof value === 'string' ? value.trim() : ''))
    .find(Boolean);
  const duration = sources
    .flatMap((source) => [source.audio_duration, source.audio_duration_secs])
    .map((value) => Number.parseFloat(String(value)))
    .find(Number.isFinite);
  return {
    ...message,
    ...(url && { audio_url: url }),
    ...(duration !== undefined && { audio_duration: duration }),
  };
}

export const isVoiceMessage = ({ content_type }: MiniPhoneMessage): boolean =>
  content_type === 'voice' || content_type === 'audio';

const keyOf = ({ localId, sequence, timestamp, index }: MiniPhoneMessage, position: number): string =>
  String(localId || sequence || `${timestamp}-${index}-${position}`);

/** Known messages are brought up to date where they stand; the others go to the end. */
export function mergeMiniPhoneMessages(
  list: MiniPhoneMessage[],
  incoming: MiniPhoneMessage[],
): MiniPhoneMessage[] {
  if (incoming.length === 0) return list;
  const merged = new Map(list.map((message, position) => [keyOf(message, position), message]));
  for (const [position, message] of incoming.entries()) {
    const key = keyOf(message, position);
    merged.set(key, normalizeMiniPhoneMessage({ ...merged.get(key), ...message }));
  }
  return [...merged.values()];
}

const compare = (one: unknown, other: unknown) =>
  (readNumber(one) ?? Infinity) - (readNumber(other) ?? Infinity) || 0;

/** The service may name only one of the two numbers. */
const placeOf = ({ index, sequence }: MiniPhoneMessage) => index ?? Number(sequence) - 1;

/** As the service has numbered them. What it may not have comes last, in the order in which it was said. */
export const sortMiniPhoneMessages = (list: MiniPhoneMessage[]): MiniPhoneMessage[] =>
  [...list].sort(
    (one, other) => compare(placeOf(one), placeOf(other)) || compare(one.sequence, other.sequence),
  );

/** Whether there is history before `page`, which is part of `list` by now. */
export function resolveMiniPhoneHasMore(list: MiniPhoneMessage[], page: MiniPhoneMessage[]): boolean {
  if (page.length === 0 || page.some(({ sequence }) => (readNumber(sequence) ?? Infinity) <= 1)) return false;
  const total = Math.max(...page.map((message) => readNumber(message.total) ?? 0));
  return total > 0 ? list.filter(({ localId }) => !localId).length < total : page.length >= PAGE_SIZE;
}

const sequenceOf = ({ sequence }: MiniPhoneMessage) => readNumber(sequence) ?? 0;

export const newestSequence = (list: MiniPhoneMessage[]) => Math.max(0, ...list.map(sequenceOf));

/** What the service may not have. A recording that is still being understood says nothing yet. */
export const isUnsent = ({ localStatus, localPendingStage }: MiniPhoneMessage): boolean =>
  !!localStatus && !localPendingStage;

/**
 * Puts a part of the history, the oldest first, into a list. What waited there and has arrived all the same gives way
 * to its copy. Each copy stands for one message: equal words may have been said twice.
 */
export function takeHistory(list: MiniPhoneMessage[], history: MiniPhoneMessage[]): MiniPhoneMessage[] {
  const known = new Set(list.map(sequenceOf));
  const news = history.filter((copy) => copy.sender_type === 'user' && !known.has(sequenceOf(copy)));
  const rest = list.filter((message) => {
    const { content, localId, localPendingStage, localSentAfter = Infinity } = message;
    const place = news.findIndex(
      (copy) =>
        copy.content === content &&
        isVoiceMessage(copy) === isVoiceMessage(message) &&
        sequenceOf(copy) > localSentAfter,
    );
    return !localId || !!localPendingStage || place < 0 || !news.splice(place, 1);
  });
  return mergeMiniPhoneMessages(rest, history);
}

export function buildPendingMiniPhoneMessage(fields: Partial<MiniPhoneMessage>): MiniPhoneMessage {
  const localId = `mini-phone-pending-${Date.now()}-${Math.random().toString(36).slice(2, 8)}`;
  return {
    sequence: localId,
    localId,
    localStatus: 'sending',
    sender_type: 'user',
    content_type: 'text',
    timestamp: String(Date.now()),
    ...fields,
  };
}

/** A message once the service has it. It keeps its time of sending, and its clip where the copy names none. */
export function settleMiniPhoneMessage(pending: MiniPhoneMessage, copy?: MiniPhoneMessage): MiniPhoneMessage {
  const { localId, localStatus, localPendingStage, localAudioFileKey, localSentAfter, ...sent } = pending;
  if (!copy) return { ...sent, localId, localSentAfter, index: localSentAfter };
  const stored = normalizeMiniPhoneMessage(copy);
  return {
    ...sent,
    ...stored,
    sequence: stored.sequence || sent.sequence,
    timestamp: sent.timestamp,
    content_type: sent.content_type,
    audio_url: stored.audio_url || sent.audio_url,
    audio_duration: readNumber(stored.audio_duration ?? undefined) ?? sent.audio_duration,
  };
}

/** The rows of the list: the messages, their time after a pause, and the character's typing. */
export function buildDisplayItems(list: MiniPhoneMessage[], isTyping: boolean): MiniPhoneDisplayItem[] {
  const rows: MiniPhoneDisplayItem[] = [];
  let previous = 0;
  for (const [position, message] of list.entries()) {
    const id = keyOf(message, position);
    const time = parseMiniPhoneTimestamp(message.timestamp);
    if (time && previous && Math.abs(time - previous) > TIME_CHIP_GAP_MS) {
      rows.push({ type: 'time', key: `time-${id}`, label: dayjs(time).format('HH:mm') });
    }
    rows.push({ type: 'message', key: `message-${id}`, message });
    previous = time;
  }
  if (isTyping) rows.push({ type: 'loading', key: 'character-loading' });
  return rows;
}

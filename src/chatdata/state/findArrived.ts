import { normalizeMessageContent } from './messageKinds';
import { isAfter } from './sequences';

/**
 * Which of the messages that wait here does the service have? The one answer for all kinds of chat.
 *
 * Whatever is said waits until its reply has come. When that is lost, only the history can tell what became of the
 * message, and whatever page tells of it does so for good. A page that can't be read tells nothing: ask again, and
 * don't send.
 */

/** What was said here, and what must be kept beside it to know it again. */
export interface Waiting {
  content: string;
  /** Unix seconds, by the clock of this device. */
  timestamp?: number;
  /**
   * The newest number that the service had given by then. Without one, as long as the newest page of the history is
   * not known, the time must tell.
   */
  sentAfter?: number | string | null;
}

/** A message as the service tells of it. */
export interface Told {
  sequence?: number | string;
  sender_type?: string;
  content: string;
  timestamp?: number;
}

/** The clocks of the device and the service may differ by so much. */
const SAME_TIME_SECONDS = 60;

/** The service may store a text with other white space than it was sent or streamed with. */
export const isSameText = (one: string, other: string): boolean =>
  normalizeMessageContent(one) === normalizeMessageContent(other);

export const isSaidBySame = (one: Told, other: Told) =>
  one.sender_type === other.sender_type && isSameText(one.content, other.content);

/** A time that is not known speaks against nothing, nor does that of a message which still has this device's. */
export const isSameMessage = (one: Told & Partial<Waiting>, other: Told): boolean =>
  isSaidBySame(one, other) &&
  (one.sentAfter !== undefined || !(Math.abs(one.timestamp! - other.timestamp!) > SAME_TIME_SECONDS));

const at = (records: readonly Told[], number: unknown) =>
  records.find(({ sequence }) => String(sequence) === String(number));

/**
 * Finds the messages that have arrived, each with the record that it has become. All lists begin with the oldest;
 * `known` are the records that were known before the page, none of which waits.
 */
export function findArrived<Message extends Waiting, Record extends Told>(
  waiting: readonly Message[],
  page: readonly Record[],
  known: readonly Told[] = [],
): Map<Message, Record> {
  const arrived = new Map<Message, Record>();
  const isKnown = (record: Record) => {
    const old = at(known, record.sequence);
    return !!old && isSameMessage(old, record);
  };
  const news = new Set(page.filter((record) => record.sender_type === 'user' && !isKnown(record)));

  /** The conversation was cut or exchanged since: the number is not that of the same message, or of none. */
  const isVoid = (number: number | string) => {
    const [old, now] = [at(known, number), at(page, number)];
    // The times of replies that were streamed are those of this device.
    return (
      isAfter(String(number), String(page.at(-1)?.sequence)) || !!(old && now && !isSaidBySame(old, now))
    );
  };
  for (const message of waiting) {
    const { sentAfter, timestamp } = message;
    const isCounted = sentAfter !== undefined && sentAfter !== null && !isVoid(sentAfter);
    const isLater = (record: Record) =>
      isCounted
        ? isAfter(String(record.sequence), String(sentAfter))
        : !(record.timestamp! < timestamp! - SAME_TIME_SECONDS);
    const record = [...news].find((one) => isSameText(one.content, message.content) && isLater(one));
    if (!record) continue;
    arrived.set(message, record);
    news.delete(record);
  }
  return arrived;
}

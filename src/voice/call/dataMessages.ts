/** What the character's side sends beside its voice: its state, and the words of both as they are spoken. */
import { isRecord } from '#/lib/shapes';

export interface VoiceCallTranscript {
  text: string;
  isFinal: boolean;
  speaker: 'user' | 'assistant';
  /** The same for all versions of one line. */
  key?: string;
}

type Fields = Record<string, unknown>;

const PART = /^([^|]+)\|(\d+)\|(\d+)\|([\s\S]+)$/;
const TEXT_KEYS = ['text', 'transcript', 'content', 'sentence', 'utterance', 'result'];

const utf8 = (bytes: Uint8Array) => new TextDecoder().decode(bytes);

function fromBase64(text: string): string {
  try {
    return utf8(Uint8Array.from(atob(text), (letter) => letter.charCodeAt(0)));
  } catch {
    return text;
  }
}

/** Looks at a payload and at what is wrapped in it, as an object or as the JSON of one. */
function findIn<T>(value: unknown, read: (fields: Fields) => T | undefined): T | undefined {
  if (typeof value === 'string') {
    try {
      return findIn(JSON.parse(value), read);
    } catch {
      return read({ text: value });
    }
  }
  if (!isRecord(value)) return undefined;
  return (
    read(value) ?? findIn(value.payload, read) ?? findIn(value.message, read) ?? findIn(value.data, read)
  );
}

const pick = (fields: Fields, type: 'string' | 'number' | 'boolean', ...keys: string[]) =>
  keys.map((key) => fields[key]).find((value) => typeof value === type);

const wordOf = (fields: Fields, ...keys: string[]) =>
  String(pick(fields, 'string', ...keys) ?? '')
    .trim()
    .toLowerCase();

const playbackStateOf = (fields: Fields) =>
  (fields.object === 'message.state' && wordOf(fields, 'state')) || undefined;

function pickFinal(fields: Fields): boolean {
  const told = pick(fields, 'boolean', 'is_final', 'final', 'isFinal');
  if (told !== undefined) return told === true;
  const status = wordOf(fields, 'status');
  if (['partial', 'interim'].includes(status)) return false;
  return ['final', 'done'].includes(status) || ['final', 'transcript_final'].includes(wordOf(fields, 'type'));
}

function transcriptOf(fields: Fields): VoiceCallTranscript | undefined {
  const text = TEXT_KEYS.map((key) => String(pick(fields, 'string', key) ?? '').trim()).find(Boolean);
  if (!text) return undefined;
  const origin = [
    wordOf(fields, 'source', 'role'),
    wordOf(fields, 'object', 'type'),
    wordOf(fields, 'data_type', 'dataType'),
  ];
  const ids = [
    pick(fields, 'string', 'message_id', 'messageId') || undefined,
    pick(fields, 'number', 'turn_id', 'turnId'),
    pick(fields, 'number', 'turn_seq_id', 'turnSeqId'),
  ];
  return {
    text,
    isFinal: pickFinal(fields),
    speaker: /user|asr|stt|input/.test(origin.join('|')) ? 'user' : 'assistant',
    key: ids.includes(undefined) ? undefined : ids.join('|'),
  };
}

/** For one call. Long messages come in parts, in any order; a line that only repeats itself is dropped. */
export function createMessageReader() {
  const unfinished = new Map<string, Map<number, string>>();
  const lastTexts = new Map<string, string>();

  function payloadOf(text: string): string | undefined {
    const [, id = '', index, count, chunk = ''] = PART.exec(text) ?? [];
    const [place, total] = [Number(index), Number(count)];
    if (!(place >= 1 && place <= total)) return text;
    const chunks = (unfinished.get(id) ?? new Map<number, string>()).set(place, chunk);
    unfinished.set(id, chunks);
    if (chunks.size < total) return undefined;
    const ordered = Array.from({ length: total }, (_, at) => chunks.get(at + 1));
    if (ordered.includes(undefined)) return undefined;
    unfinished.delete(id);
    return fromBase64(ordered.join(''));
  }

  function isNews({ key, text }: VoiceCallTranscript): boolean {
    if (!key) return true;
    if (lastTexts.get(key) === text) return false;
    lastTexts.set(key, text);
    return true;
  }

  return (bytes: Uint8Array): { state?: string; transcript?: VoiceCallTranscript } => {
    const payload = payloadOf(utf8(bytes));
    const transcript = findIn(payload, transcriptOf);
    return {
      state: findIn(payload, playbackStateOf),
      transcript: transcript && isNews(transcript) ? transcript : undefined,
    };
  };
}

import { perUser, type ServiceUser } from '../accounts/users';
import { invalid } from '../endpoint';
import { addControls, userAt } from '../server/control';
import { addFile, findFile, storedUrl } from '../uploads/uploads';

/** This service understands no words: whoever speaks to it says these, one after the other. */
const SENTENCES = [
  'Tell me a story about the sea.',
  'How was your day?',
  'I was just thinking about you.',
  'What should we do next?',
];

const earOf = perUser<{ count: number; next?: string }>(() => ({ count: 0 }));

function hear(user: ServiceUser): string {
  const ear = earOf(user);
  const text = ear.next ?? SENTENCES[ear.count++ % SENTENCES.length]!;
  ear.next = undefined;
  return text;
}

/** By how a file begins. What the sender calls it says nothing: a browser's WebM comes as "m4a". */
const TYPES: [RegExp, string][] = [
  [/^1a45dfa3/, 'audio/webm'],
  [/^.{8}66747970/, 'audio/mp4'],
  [/^52494646/, 'audio/wav'],
  [/^4f676753/, 'audio/ogg'],
  [/^fff[19]/, 'audio/aac'],
  [/^(494433|fff)/, 'audio/mpeg'],
];

async function readRecording(file: unknown) {
  const bytes = file instanceof Blob ? Buffer.from(await file.arrayBuffer()) : Buffer.alloc(0);
  const type = TYPES.find(([start]) => start.test(bytes.toString('hex', 0, 8)))?.[1];
  const { parseBuffer } = await import('music-metadata');
  const { format } = (await parseBuffer(bytes, undefined, { duration: true }).catch(() => undefined)) ?? {};
  if (!type || !format?.sampleRate || format.hasVideo) throw invalid('Not a recording');
  return { bytes, type, seconds: format.duration };
}

export async function recognise(user: ServiceUser, file: unknown, origin: string) {
  const { bytes, type, seconds } = await readRecording(file);
  const key = addFile({ owner: user.id, type, name: 'recording' }, bytes);
  const text = hear(user);
  return {
    text,
    segments: text ? [{ text }] : [],
    audio_file_key: key,
    audio_file_url: storedUrl(key, origin),
    audio_duration_secs: seconds,
  };
}

/** Only of a recording that is the user's own. */
export const recordingUrl = (user: ServiceUser, key: string, origin: string): string | undefined =>
  findFile(key)?.owner === user.id ? storedUrl(key, origin) : undefined;

addControls({
  next_speech: ({ email, text }) => {
    earOf(userAt(email)).next = String(text);
  },
});

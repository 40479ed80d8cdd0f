import { execFile } from 'node:child_process';
import { createHash } from 'node:crypto';
import { mkdtemp, readFile, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { addFile, findFile } from '../uploads/uploads';

export interface Sound {
  speaker: 'slt' | 'rms' | 'awb' | 'kal16';
  /** The middle of the voice. */
  hertz: number;
  /** 1 is the usual pace. */
  speed: number;
}

/** The synthesiser reads ASCII. */
const inPlainLetters = (text: string) =>
  text
    .normalize('NFKD')
    .replace(/[‘’]/g, "'")
    .replace(/[–—]/g, ', ')
    .replace(/\s/g, ' ')
    .replace(/[^ -~]/g, '');

async function synthesise(text: string, { speaker, hertz, speed }: Sound): Promise<Buffer> {
  const folder = await mkdtemp(join(tmpdir(), 'wexly-speech-'));
  try {
    const words = inPlainLetters(text);
    await writeFile(join(folder, 'text.txt'), `${/\w/.test(words) ? words : 'Hm.'}\n`);
    await promisify(execFile)(process.execPath, [
      join(__dirname, 'synthesise.mjs'),
      folder,
      ...['-voice', speaker],
      ...['--setf', `duration_stretch=${1 / speed}`],
      ...['--setf', `int_f0_target_mean=${hertz}`],
    ]);
    return await readFile(join(folder, 'speech.wav'));
  } finally {
    await rm(folder, { recursive: true, force: true });
  }
}

/** The key of a text's clip, which is spoken when it is first read and then kept. */
export function clipOf(text: string, sound: Sound): string {
  const hash = createHash('sha1').update(JSON.stringify([text, sound]));
  const key = `speech/${hash.digest('hex')}.wav`;
  if (findFile(key)) return key;
  let clip: Promise<Buffer> | undefined;
  function read() {
    clip ??= synthesise(text, sound).catch((error) => {
      clip = undefined;
      throw error;
    });
    return clip;
  }
  return addFile({ owner: '', type: 'audio/wav', name: key }, read, key);
}

/** A text, spoken now. */
export async function speak(text: string, sound: Sound): Promise<{ key: string; wav: Buffer }> {
  const key = clipOf(text, sound);
  return { key, wav: await findFile(key)!.read() };
}

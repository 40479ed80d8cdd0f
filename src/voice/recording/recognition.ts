/** A recording on its way to the service's speech recognition, and what comes back. */
import type { VoiceInputResult } from '#/chatdata/types';
import { recordsOf } from '#/lib/shapes';
import { deleteFile, type FormFile } from '#/platform/files/files';

const TYPES: Record<string, string> = {
  wav: 'audio/wav',
  mp3: 'audio/mpeg',
  aac: 'audio/aac',
  caf: 'audio/x-caf',
};

export function getAudioFileMeta(uri: string, index: number): FormFile | undefined {
  if (!uri) return undefined;
  const extension = /\.([a-z0-9]+)$/i.exec(uri.split('?')[0]!)?.[1]?.toLowerCase() ?? 'm4a';
  return { uri, type: TYPES[extension] ?? 'audio/m4a', name: `voice_${index}.${extension}` };
}

/** What can't be deleted lies in the cache, which the system empties. */
export async function deleteLocalRecording(uri: string): Promise<void> {
  if (uri) await deleteFile(uri).catch(() => {});
}

const trimmed = (value: unknown) => (typeof value === 'string' ? value.trim() : '');

export function extractAsrText({ text, segments }: VoiceInputResult): string {
  const pieces = recordsOf(segments).map((segment) => trimmed(segment.text));
  return (trimmed(text) || pieces.join(' ')).replace(/\s+/g, ' ').trim();
}

export const extractVoiceFileKey = (result: VoiceInputResult): string => trimmed(result.audio_file_key);

export const extractVoiceFileUrl = (result: VoiceInputResult): string => trimmed(result.audio_file_url);

export function extractDurationSecs({ audio_duration_secs: told }: VoiceInputResult): number | undefined {
  const seconds = Number.parseFloat(String(told));
  return Number.isFinite(seconds) && seconds >= 0 ? seconds : undefined;
}

import { getCharacterVoiceUrl } from '#/net/catalogueApi';
import type { VoiceParam } from '#/net/types';
import { clearWithUser } from '#/stores/userData';
import { markPlaying, playClip, stopAllAudio, stopClip, usePlayback } from './playback';
import { getCharacterSpeakUrl } from './voiceApi';

/** The addresses of what was spoken. It may have cost gems, and is not paid again as long as they are good. */
const spoken = new Map<string, Promise<string>>();
clearWithUser(() => spoken.clear());

/**
 * One clip of speech; all controls with the same `id` show the same state. The clip outlives the control: a
 * screen that should take it along calls `deletePlayer` or `stopAllAudio` when it closes.
 */
export function useCharacterVoice(
  id: string,
  text: string,
  voiceParam?: VoiceParam | null,
  /** Gives the address in place of the voice service. */
  fetchUrl?: () => Promise<string>,
  sequence?: string,
  characterId?: string,
  /** An address that is known already, such as that of a recorded greeting. */
  fixedUrl?: string | null,
) {
  async function start() {
    if (!voiceParam || !text) return;
    const speaker = characterId || /^character:([^:]*)/.exec(id)?.[1] || '';
    const words = JSON.stringify([speaker, sequence, text, voiceParam]);
    const known = spoken.get(words);
    function getSpeech() {
      const address = known ?? speak(text, voiceParam!, speaker, sequence);
      spoken.set(words, address);
      return address;
    }
    await playClip(
      id,
      () => fixedUrl || (fetchUrl ?? getSpeech)(),
      (isWanted) => {
        spoken.delete(words);
        // The address has expired since.
        if (known && isWanted) void start();
      },
    );
  }

  return {
    isLoading: usePlayback((state) => state.clipId === id && state.isLoading),
    isPlaying: usePlayback((state) => state.clipId === id && state.isPlaying),
    start,
    startWithUrl: (url: string) => playClip(id, () => url),
    stop: async () => stopAllAudio(),
    deletePlayer: async () => stopClip(id),
    setPlaying: (isPlaying: boolean) => markPlaying(id, isPlaying),
  };
}

function speak(text: string, voice: VoiceParam, character_id: string, sequence?: string): Promise<string> {
  const { voice_id, voices, weights, pitch, speed } = voice;
  if (!voice_id && voices?.length) {
    return getCharacterVoiceUrl({ text, voices, weights: weights ?? [1], pitch, speed: speed || 1 });
  }
  return getCharacterSpeakUrl({
    character_id,
    sequence: sequence || '1',
    text,
    speed,
    voice_id: voice_id ?? '',
  });
}

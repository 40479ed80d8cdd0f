import { recordsOf } from '#/lib/shapes';
import { authPost } from '#/net/authClient';
import { whileMaking } from '#/net/http';
import { logFailure } from '#/net/logFailure';
import { authRead } from '#/net/reads';
import { requireData } from '#/net/requireData';

export interface VoiceListItem {
  voice_id: string;
  name: string;
  description: string;
  sample_url: string;
  is_cloned: boolean;
}

export interface VoiceFilter {
  /** From 0. */
  page?: number;
  size?: number;
  gender?: 'male' | 'female';
  search_term?: string;
  /** Looks one voice up. */
  voice_id?: string;
}

export async function getVoicesList(filter: VoiceFilter = {}): Promise<VoiceListItem[]> {
  try {
    const page = await authRead<{ list?: VoiceListItem[] }>('/voice/list', filter);
    return recordsOf(page?.list, 'voice_id').map((voice) => ({ ...voice, name: voice.name ?? '' }));
  } catch (error) {
    logFailure('Failed to fetch voices:', error);
    throw error;
  }
}

async function getAudioUrl(path: string, body: object, failure: string): Promise<string> {
  try {
    return requireData(
      (await authPost<{ audio_url?: string }>(path, body, whileMaking))?.audio_url,
      'No audio address',
    );
  } catch (error) {
    logFailure(failure, error);
    throw error;
  }
}

/** The address of a sample. */
export const getVoicePreview = (params: { voice_id: string; speed: number }) =>
  getAudioUrl('/voice/preview', params, 'Failed to fetch voice preview:');

interface SpeakRequest {
  character_id: string;
  sequence: string;
  text: string;
  speed?: number;
  voice_id: string;
}

/** The address of a message, spoken. It costs gems. */
export const getCharacterSpeakUrl = (params: SpeakRequest) =>
  getAudioUrl('/voice/character_speak', params, 'Failed to fetch character speak:');

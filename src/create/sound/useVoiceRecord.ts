import useSWR from 'swr';
import { VoicesMap } from '#/voice/presetVoices';
import { getVoicesList, type VoiceListItem } from '#/voice/voiceApi';

async function fetchVoice(voice_id: string): Promise<VoiceListItem | null> {
  const [found] = await getVoicesList({ voice_id, size: 1, page: 0 }).catch(() => []);
  const name = VoicesMap[voice_id];
  // A built-in voice can be named without the service.
  return found ?? (name ? { voice_id, name, description: '', sample_url: '', is_cloned: false } : null);
}

/** The library's entry of a chosen voice. */
export function useVoiceRecord(voiceId: string) {
  const { data, isLoading } = useSWR(voiceId ? ['/voice/list', voiceId] : null, () => fetchVoice(voiceId), {
    revalidateOnFocus: false,
  });
  return { voice: data, isLoading };
}

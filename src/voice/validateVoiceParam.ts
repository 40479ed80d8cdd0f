import type { VoiceParam } from '#/net/types';

/** Whether a character can speak: its voice is one of the service's, or a blend of some. */
export const validateVoiceParam = (voiceParam: VoiceParam | null | undefined): boolean =>
  Boolean(voiceParam?.voices?.[0] || voiceParam?.voice_id);

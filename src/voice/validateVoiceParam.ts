/** Whether a character can speak: its voice is one of the service's, or a blend of some. */
export function validateVoiceParam(voiceParam: Record<string, unknown> | null | undefined): boolean {
  const { voices, voice_id } = voiceParam ?? {};
  return Boolean((Array.isArray(voices) && voices[0]) || voice_id);
}

import { askForMicrophone, hasMicrophonePermission } from '#/platform/sound/microphone';

/** Asks for the microphone unless the app has it already. */
export async function ensureMicPermission(): Promise<'granted' | 'granted_now' | 'denied'> {
  if (await hasMicrophonePermission()) return 'granted';
  return (await askForMicrophone()) ? 'granted_now' : 'denied';
}

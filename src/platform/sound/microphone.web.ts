import { AudioModule, type AudioRecorder, type RecordingOptions } from 'expo-audio';

/** The audio package would ask for it while it looks. */
let wasGranted = false;

export const hasMicrophonePermission = (): Promise<boolean> =>
  navigator.permissions.query({ name: 'microphone' }).then(
    // Some browsers grant for one visit, and go on saying "prompt".
    ({ state }) => state === 'granted' || (state === 'prompt' && wasGranted),
    () => wasGranted,
  );

export async function askForMicrophone(): Promise<boolean> {
  const stream = await navigator.mediaDevices.getUserMedia({ audio: true }).catch(() => undefined);
  for (const track of stream?.getTracks() ?? []) track.stop();
  wasGranted = !!stream;
  return wasGranted;
}

/** A page can't open the browser's settings. */
export async function openMicrophoneSettings(): Promise<void> {}

/** The package's types know only the phone's name for it. */
const { AudioRecorderWeb } = AudioModule as unknown as {
  AudioRecorderWeb: new (options: RecordingOptions) => AudioRecorder;
};

export const createRecorder = (options: RecordingOptions): AudioRecorder =>
  new AudioRecorderWeb({ ...options, ...options.web });

import { RecordingPresets, setAudioModeAsync } from 'expo-audio';
import { createRecorder } from './microphone';

/** A browser's recorder that has lost its microphone never says that it has stopped. */
const STOP_MS = 10_000;

export interface SoundRecorder {
  /** The level is in decibels below the loudest. */
  sample(): { isRecording: boolean; durationMillis: number; metering?: number };
  /** Frees the microphone, and gives the address of the file. Read the duration before. */
  stop(): Promise<string>;
}

/** One recording, with a recorder of its own: none can be mistaken for the one before. */
export async function startRecording(): Promise<SoundRecorder> {
  const recorder = createRecorder({ ...RecordingPresets.HIGH_QUALITY, isMeteringEnabled: true });
  function release() {
    recorder.release();
    setAudioModeAsync({ allowsRecording: false, playsInSilentMode: true }).catch(() => {});
  }

  try {
    await setAudioModeAsync({ allowsRecording: true, playsInSilentMode: true });
    await recorder.prepareToRecordAsync();
    recorder.record();
  } catch (error) {
    release();
    throw error;
  }

  return {
    sample: () => recorder.getStatus(),
    async stop() {
      try {
        await new Promise((resolve, reject) => {
          setTimeout(() => reject(new Error('The recorder does not stop')), STOP_MS);
          Promise.resolve(recorder.stop()).then(resolve, reject);
        });
        return recorder.uri ?? '';
      } finally {
        release();
      }
    },
  };
}

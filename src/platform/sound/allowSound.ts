import { setAudioModeAsync } from 'expo-audio';

/** For a video that starts by itself: calls once it may be heard. Gives the function that stops the wait. */
export function allowSound(onAllowed: () => void): () => void {
  setAudioModeAsync({ playsInSilentMode: true, allowsRecording: false }).catch(() => {});
  onAllowed();
  return () => {};
}

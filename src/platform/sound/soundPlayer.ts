import { createAudioPlayer, setAudioModeAsync } from 'expo-audio';
import { AppState, Platform } from 'react-native';

/** A player may come to rest just before the end without saying that it has finished. */
const END_SECONDS = 0.1;

export interface SoundPlayer {
  play(): void;
  setMuted(isMuted: boolean): void;
  /** Silences it for good; it reports nothing afterwards. */
  release(): void;
}

interface Listeners {
  /** Also while it waits for its sound, or for more of it. */
  onPlaying: () => void;
  /** Something else has taken the sound. It may go on by itself, and says so. */
  onPause: () => void;
  /** With an error when the sound could not be played to its end. */
  onEnd: (error?: string) => void;
}

/**
 * Whether sounds may play beside others. Otherwise Android takes the sound from a video as soon as a player starts,
 * even a silent one.
 */
export function letSoundsMix(mayMix: boolean): void {
  const interruptionMode = mayMix ? 'mixWithOthers' : undefined;
  setAudioModeAsync({ playsInSilentMode: true, interruptionMode }).catch(() => {});
}

/** Loads one sound, to be played once. */
export function createSoundPlayer(uri: string, { onPlaying, onPause, onEnd }: Listeners): SoundPlayer {
  const player = createAudioPlayer({ uri });
  const reports = player.addListener('playbackStatusUpdate', (status) => {
    const { error, playing, didJustFinish, isLoaded, duration, currentTime } = status;
    if (error) onEnd(error);
    else if (playing) onPlaying();
    else if (didJustFinish || (isLoaded && duration > 0 && currentTime >= duration - END_SECONDS)) onEnd();
    // While a browser waits for more of the sound, its reports say that nothing plays.
    else if (isLoaded && player.paused) onPause();
  });
  // Android pauses what plays when the user leaves the app. What still waits for its sound would begin behind their back.
  const appStates = AppState.addEventListener('change', (state) => {
    if (state !== 'background' || !player.isBuffering) return;
    player.pause();
    onPause();
  });
  return {
    play() {
      player.play();
      // Android says so only once there is a sound. A browser may refuse, and otherwise says so at once.
      if (Platform.OS !== 'web') onPlaying();
    },
    setMuted(isMuted) {
      player.volume = isMuted ? 0 : 1;
    },
    release() {
      reports.remove();
      appStates.remove();
      player.pause();
      // The first takes it off the library's list of players, the second frees it.
      player.remove();
      player.release();
    },
  };
}

import { createAudioPlayer } from 'expo-audio';

/** A player may come to rest just before the end without saying that it has finished. */
const END_SECONDS = 0.1;

export interface SoundPlayer {
  play(): void;
  setMuted(isMuted: boolean): void;
  /** Silences it for good; it reports nothing afterwards. */
  release(): void;
}

interface Listeners {
  onPlaying: () => void;
  /** With an error when the sound could not be played to its end. */
  onEnd: (error?: string) => void;
}

/** Loads one sound, to be played once. */
export function createSoundPlayer(uri: string, { onPlaying, onEnd }: Listeners): SoundPlayer {
  const player = createAudioPlayer({ uri });
  const reports = player.addListener('playbackStatusUpdate', (status) => {
    const { error, playing, didJustFinish, isLoaded, duration, currentTime } = status;
    if (error) onEnd(error);
    else if (playing) onPlaying();
    else if (didJustFinish || (isLoaded && duration > 0 && currentTime >= duration - END_SECONDS)) onEnd();
  });
  return {
    play: () => player.play(),
    setMuted(isMuted) {
      player.volume = isMuted ? 0 : 1;
    },
    release() {
      reports.remove();
      player.pause();
      // The first takes it off the library's list of players, the second frees it.
      player.remove();
      player.release();
    },
  };
}

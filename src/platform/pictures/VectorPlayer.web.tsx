// The light build draws SVG, and runs no code that a document may carry.
import lottie, { type AnimationItem } from 'lottie-web/build/player/lottie_light';
import { useEffect, useEffectEvent, useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { VectorPlayerProps } from './VectorPlayer';

export function VectorPlayer({ ref, document, autoPlay, loop, progress, fit, onEnd }: VectorPlayerProps) {
  const box = useRef<View>(null);
  const player = useRef<AnimationItem>(null);
  const end = useEffectEvent(onEnd);

  useImperativeHandle(ref, () => ({
    play(from, to) {
      const item = player.current;
      if (!item) return;
      if (from !== undefined && to !== undefined) item.playSegments([from, to], true);
      else if (item.currentFrame >= item.totalFrames - 1) item.goToAndPlay(0, true);
      else item.play();
    },
    reset() {
      const playing = player.current?.isPaused === false;
      player.current?.resetSegments(true);
      player.current?.goToAndStop(0, true);
      if (playing) onEnd(true);
    },
  }));

  useLayoutEffect(() => {
    try {
      const item = lottie.loadAnimation({
        container: box.current as unknown as Element,
        renderer: 'svg',
        autoplay: false,
        // A copy, for the player writes into what it draws.
        animationData: JSON.parse(JSON.stringify(document)),
        rendererSettings: { preserveAspectRatio: `xMidYMid ${fit === 'cover' ? 'slice' : 'meet'}` },
      });
      item.addEventListener('complete', () => end(false));
      player.current = item;
      return () => {
        player.current = null;
        item.destroy();
      };
    } catch (error) {
      console.warn(`The animation "${document.nm}" could not be drawn:`, error);
      end(false);
    }
  }, [document, fit]);

  useEffect(() => player.current?.setLoop(loop), [loop]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another document is another player
  useEffect(() => {
    const item = player.current;
    if (!item) return;
    if (progress !== undefined) item.goToAndStop(progress * (item.totalFrames - 1), true);
    else if (autoPlay) item.goToAndPlay(0, true);
  }, [progress, autoPlay, document, fit]);

  return <View ref={box} style={StyleSheet.absoluteFill} />;
}

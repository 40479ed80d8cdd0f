import LottieView from 'lottie-react-native';
import { type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import { StyleSheet } from 'react-native';

/** A vector animation in the Lottie format. */
export interface AnimationAsset {
  v: string;
  /** Frames a second. */
  fr: number;
  /** The first frame, and the one at which it ends. */
  ip: number;
  op: number;
  w: number;
  h: number;
  nm: string;
  layers: object[];
}

export interface VectorPlayerHandle {
  /** Plays on from where it stands, anew from its end, or from one frame to another. */
  play(from?: number, to?: number): void;
  /** Back to the first frame, stopped. */
  reset(): void;
}

export interface VectorPlayerProps {
  ref: Ref<VectorPlayerHandle>;
  document: AnimationAsset;
  autoPlay: boolean;
  loop: boolean;
  /** From 0 to 1: holds this point instead of playing. */
  progress?: number;
  fit: 'contain' | 'cover';
  onEnd: (cancelled: boolean) => void;
}

/** Fills its parent. */
export function VectorPlayer({ ref, document, autoPlay, loop, progress, fit, onEnd }: VectorPlayerProps) {
  const view = useRef<LottieView>(null);
  useImperativeHandle(ref, () => ({
    play: (from, to) => view.current?.play(from, to),
    reset: () => view.current?.reset(),
  }));

  // The view's own "autoPlay" would start it again at every change of a property.
  const held = progress !== undefined;
  useEffect(() => {
    if (held) view.current?.pause();
    else if (autoPlay) view.current?.play();
  }, [held, autoPlay]);

  return (
    <LottieView
      ref={view}
      source={document as object as React.ComponentProps<typeof LottieView>['source']}
      autoPlay={false}
      loop={loop}
      progress={progress}
      resizeMode={fit}
      onAnimationFinish={onEnd}
      onAnimationFailure={(error) => {
        console.warn(`The animation "${document.nm}" could not be drawn:`, error);
        onEnd(false);
      }}
      style={StyleSheet.absoluteFill}
    />
  );
}

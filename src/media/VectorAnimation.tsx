import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useMemo, useRef, useState } from 'react';
import { processColor, type StyleProp, View, type ViewStyle } from 'react-native';
import type { AnimationAsset, VectorPlayerHandle } from '#/platform/pictures/VectorPlayer';
import { type AnimationSource, animationKey, loadAnimation, loadedAnimation } from './loadAnimation';

interface VectorAnimationProps {
  ref?: Ref<VectorPlayerHandle>;
  source: AnimationSource;
  /** Starts it when it is shown, and again whenever this turns on or a held `progress` is cleared. */
  autoPlay?: boolean;
  loop?: boolean;
  /** From 0 to 1: holds this point of the animation instead of playing; 1 is the last frame. */
  progress?: number;
  /** Shows the whole canvas, or fills the view and cuts what stands over. */
  fit?: 'contain' | 'cover';
  /** Draws every line and area in this colour. */
  color?: string;
  /** A play that doesn't loop is over; `cancelled` when it was stopped before its end. */
  onEnd?: (cancelled: boolean) => void;
  /** Gives the view its size. */
  style?: StyleProp<ViewStyle>;
}

/** A colour as the numbers from 0 to 1 of its red, green, blue and opacity. */
function channels(color: string): number[] {
  const argb = Number(processColor(color));
  return [16, 8, 0, 24].map((shift) => ((argb >> shift) & 255) / 255);
}

const tinted = (document: AnimationAsset, color: string): AnimationAsset => {
  const c = { a: 0, k: channels(color).slice(0, 3) };
  return JSON.parse(JSON.stringify(document), (_key, value) =>
    value?.ty === 'fl' || value?.ty === 'st' ? { ...value, c } : value,
  );
};

/** Plays a vector animation. Touches pass through it. */
export function VectorAnimation(props: VectorAnimationProps) {
  return <Animation key={animationKey(props.source)} {...props} />;
}

function Animation({
  ref,
  source,
  autoPlay = true,
  loop = false,
  progress,
  fit = 'contain',
  color,
  onEnd,
  style,
}: VectorAnimationProps) {
  const [animation, setAnimation] = useState(() => loadedAnimation(source));
  // Another document would begin anew.
  const document = useMemo(
    () => animation && (color ? tinted(animation.document, color) : animation.document),
    [animation, color],
  );
  const player = useRef<VectorPlayerHandle>(null);
  /** The frames of a play that was asked for before there was a player. */
  const asked = useRef<[from?: number, to?: number]>(undefined);

  useImperativeHandle(ref, () => ({
    play(from, to) {
      if (player.current) player.current.play(from, to);
      else asked.current = [from, to];
    },
    reset() {
      asked.current = undefined;
      player.current?.reset();
    },
  }));

  const load = useEffectEvent(async (isShown: () => boolean) => {
    try {
      const ready = await loadAnimation(source);
      if (isShown()) setAnimation(ready);
    } catch (error) {
      console.warn(`The animation ${animationKey(source)} could not be loaded:`, error);
      // Whoever waits for its end must not wait for ever.
      if (isShown() && !loop) onEnd?.(false);
    }
  });
  useEffect(() => {
    let shown = true;
    if (!animation) load(() => shown);
    return () => {
      shown = false;
    };
  }, [animation]);

  useEffect(() => {
    if (animation && asked.current) player.current?.play(...asked.current);
    asked.current = undefined;
  }, [animation]);

  return (
    <View
      aria-hidden
      style={[
        { overflow: 'hidden', pointerEvents: 'none' },
        color ? { opacity: channels(color)[3] } : null,
        style,
      ]}
    >
      {animation && document && (
        <animation.Player
          ref={player}
          document={document}
          autoPlay={autoPlay}
          loop={loop}
          progress={progress}
          fit={fit}
          onEnd={(cancelled) => onEnd?.(cancelled)}
        />
      )}
    </View>
  );
}

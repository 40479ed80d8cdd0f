import { type ReactNode, useEffect, useState } from 'react';
import type { LayoutRectangle, StyleProp, ViewStyle } from 'react-native';
import Animated, { type CSSAnimationProperties } from 'react-native-reanimated';
import { loginSoftOut } from '#/login/loginAnimations';
import { Still } from '#/ui/Still';

interface Props {
  /** Names what is shown. Under another name it comes in anew, and the old one fades out where it stood. */
  id: string;
  entrance: CSSAnimationProperties;
  /** How long the old one takes to go, in milliseconds. */
  leaving: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/**
 * What leaves stays mounted until it is gone. An "exiting" animation would move it to another place in a
 * browser's page, which starts all entrances inside it again.
 */
export function Crossfade({ id, entrance, leaving, style, children }: Props) {
  /** The last one is shown; those before are on their way out. */
  const [ids, setIds] = useState([id]);
  const [places, setPlaces] = useState<Record<string, LayoutRectangle>>({});
  if (ids.at(-1) !== id) setIds([...ids.filter((other) => other !== id), id]);

  useEffect(() => {
    const timer = setTimeout(() => setIds([id]), leaving);
    return () => clearTimeout(timer);
  }, [id, leaving]);

  return ids.map((shown) => {
    const isLeaving = shown !== id;
    const { x: left, y: top, width, height } = places[shown] ?? {};
    return (
      <Animated.View
        key={shown}
        aria-hidden={isLeaving}
        onLayout={({ nativeEvent }) => {
          if (!isLeaving) setPlaces((known) => ({ ...known, [shown]: nativeEvent.layout }));
        }}
        style={[
          style,
          isLeaving
            ? [
                { position: 'absolute', left, top, width, height, pointerEvents: 'none' },
                loginSoftOut(0, leaving),
              ]
            : entrance,
        ]}
      >
        <Still frozen={isLeaving}>{children}</Still>
      </Animated.View>
    );
  });
}

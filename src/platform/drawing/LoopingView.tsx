import type { ViewProps } from 'react-native';
import Animated from 'react-native-reanimated';

export interface LoopingViewProps extends ViewProps {
  /** Transforms as CSS writes them: "rotate(0deg)". */
  from: string;
  to: string;
  /** Of one round, in ms. */
  duration: number;
}

/** Moves evenly from one transform to the other, again and again. No script runs for it. */
export function LoopingView({ from, to, duration, style, ...view }: LoopingViewProps) {
  return (
    <Animated.View
      {...view}
      style={[
        style,
        {
          animationName: { from: { transform: from }, to: { transform: to } },
          animationDuration: duration,
          animationIterationCount: 'infinite',
          animationTimingFunction: 'linear',
        },
      ]}
    />
  );
}

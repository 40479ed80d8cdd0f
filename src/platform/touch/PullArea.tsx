import { type PanResponderCallbacks, View, type ViewProps } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import { type StoreApi, useStore } from 'zustand';

export interface PullHandlers {
  /** Whether a pull may begin now. */
  canPull: StoreApi<boolean>;
  /** It begins when the finger has gone this far down, without having strayed that far to a side. */
  startDistance: number;
  sidewaysTolerance: number;
  /** Only a browser can ask about each touch while it moves. */
  claims: Pick<PanResponderCallbacks, 'onStartShouldSetPanResponderCapture' | 'onMoveShouldSetPanResponder'>;
  onStart: () => void;
  onMove: (distance: number) => void;
  onEnd: () => void;
}

export interface PullAreaProps extends ViewProps {
  handlers: PullHandlers;
}

/**
 * The view around a list that can be pulled down. Android's scroll view takes a drag after 8 points and cancels
 * whatever JavaScript made of it; a native gesture that begins sooner keeps it. It is off unless a pull may begin,
 * and gives way to a finger that goes up or sideways.
 */
export function PullArea({ handlers, ...view }: PullAreaProps) {
  const { canPull, startDistance, sidewaysTolerance, onStart, onMove, onEnd } = handlers;
  const pan = Gesture.Pan()
    .withTestId('pull')
    .runOnJS(true)
    .enabled(useStore(canPull))
    .activeOffsetY(startDistance)
    .failOffsetY(-startDistance)
    .failOffsetX([-sidewaysTolerance, sidewaysTolerance])
    .onStart(onStart)
    .onUpdate(({ translationY }) => onMove(translationY))
    .onEnd(onEnd);

  return (
    <GestureDetector gesture={pan}>
      <View collapsable={false} {...view} />
    </GestureDetector>
  );
}

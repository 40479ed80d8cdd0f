import { useState } from 'react';
import { PanResponder, View } from 'react-native';
import type { PullAreaProps } from './PullArea';
import { takeOverTouch } from './takeOverTouch';

/** On the framework's own responder: Home must not wait for the gestures' code. */
export function PullArea({ handlers, ...view }: PullAreaProps) {
  const [{ panHandlers }] = useState(() =>
    PanResponder.create({
      ...handlers.claims,
      onPanResponderGrant: () => {
        takeOverTouch();
        handlers.onStart();
      },
      onPanResponderMove: (_, { dy }) => handlers.onMove(dy),
      onPanResponderRelease: handlers.onEnd,
      onPanResponderTerminate: handlers.onEnd,
    }),
  );
  return <View {...view} {...panHandlers} />;
}

import { useEffect, useRef } from 'react';
import { View } from 'react-native';
import type { LoopingViewProps } from './LoopingView';

/** The browser's own animation: the first screen shows these, and must not wait for an animation library. */
export function LoopingView({ from, to, duration, ...view }: LoopingViewProps) {
  const ref = useRef<View>(null);
  useEffect(() => {
    const element = ref.current as unknown as Partial<HTMLElement>;
    const loop = element.animate?.({ transform: [from, to] }, { duration, iterations: Infinity });
    return () => loop?.cancel();
  }, [from, to, duration]);
  return <View {...view} ref={ref} />;
}

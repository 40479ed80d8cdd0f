import { type ReactNode, use, useEffect, useEffectEvent, useRef } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { ExposureContext } from './exposureTracker';

interface ExposureViewProps {
  children?: ReactNode;
  /** The row was really seen: `threshold` of its height stayed in view for `delay` milliseconds. */
  onExposure: () => void;
  threshold?: number;
  delay?: number;
  /** Report once in the life of the row; otherwise each time that it comes back into view. */
  triggerOnce?: boolean;
  /** Of a row that its list uses again: with another key its life begins anew. */
  recyclingKey?: string;
  style?: StyleProp<ViewStyle>;
}

/** A row of an `ExposureFlatList` that tells when it was seen. In any other list it stays silent. */
export function ExposureView({
  children,
  onExposure,
  threshold = 0.5,
  delay = 1000,
  triggerOnce = true,
  recyclingKey = '',
  style,
}: ExposureViewProps) {
  const tracker = use(ExposureContext);
  const view = useRef<View>(null);
  const reported = useRef<string>(undefined);
  const report = useEffectEvent(() => {
    reported.current = recyclingKey;
    onExposure();
  });

  useEffect(() => {
    if (triggerOnce && reported.current === recyclingKey) return;
    return tracker?.watch({
      measure: () => view.current?.getBoundingClientRect(),
      threshold,
      delay,
      triggerOnce,
      report: () => report(),
    });
  }, [tracker, threshold, delay, triggerOnce, recyclingKey]);

  return (
    <View ref={view} onLayout={tracker?.checkSoon} style={style}>
      {children}
    </View>
  );
}

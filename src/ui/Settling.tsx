import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

/** A touch that comes sooner was meant for what stood there before. */
const SEEN_MS = 500;

interface Props {
  /** For controls that come where they are awaited: another value means that they have moved, or others have come. */
  layout?: unknown;
  children: ReactNode;
}

/** Around controls that come up or move by themselves: none takes a touch until people have seen where it stands now. */
export function Settling({ layout, children }: Props) {
  const [seen, setSeen] = useState(layout ?? 'nothing yet');
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    // Nobody sees it before it is drawn, and a list moves its rows only in the frame after that.
    let frame = requestAnimationFrame(() => {
      frame = requestAnimationFrame(() => {
        timer = setTimeout(() => setSeen(() => layout), SEEN_MS);
      });
    });
    return () => {
      cancelAnimationFrame(frame);
      clearTimeout(timer);
    };
  }, [layout]);
  return (
    <View collapsable={false} style={seen !== layout && styles.untouched}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ untouched: { pointerEvents: 'none' } });

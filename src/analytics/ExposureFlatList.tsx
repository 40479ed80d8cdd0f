import { LegendList, type LegendListProps, type LegendListRef } from '@legendapp/list/react-native';
import { type RefAttributes, useImperativeHandle, useRef, useState } from 'react';
import type { View } from 'react-native';
import { ExposureContext, ExposureTracker } from './exposureTracker';

/** A list whose rows can tell when they were seen, each through an `ExposureView`. */
export function ExposureFlatList<Item>({
  ref,
  onScroll,
  onLayout,
  onContentSizeChange,
  ...settings
}: LegendListProps<Item> & RefAttributes<LegendListRef>) {
  const list = useRef<LegendListRef>(null);
  useImperativeHandle(ref, () => list.current!);
  const [tracker] = useState(
    () =>
      new ExposureTracker(() => {
        // The list's types name the scroll view's component here; what it gives is the view itself.
        const view = list.current?.getNativeScrollRef() as unknown as View | null;
        return view?.getBoundingClientRect();
      }),
  );

  return (
    <ExposureContext value={tracker}>
      <LegendList<Item>
        scrollEventThrottle={16}
        {...(settings as LegendListProps<Item>)}
        ref={list}
        onScroll={(event) => {
          tracker.checkSoon();
          onScroll?.(event);
        }}
        onLayout={(event) => {
          tracker.checkSoon();
          onLayout?.(event);
        }}
        onContentSizeChange={(width, height) => {
          tracker.checkSoon();
          onContentSizeChange?.(width, height);
        }}
      />
    </ExposureContext>
  );
}

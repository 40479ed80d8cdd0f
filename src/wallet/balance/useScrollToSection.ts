import { useEffect, useRef } from 'react';
import type { ScrollView, View } from 'react-native';
import { whenIdle } from '#/platform/device/whenIdle';
import { MORE_WAYS_TO_EARN_GEMS_SCROLL_INFO } from '#/wallet/gemEntry';

const SETTLE_MS = 120;

/** Scrolls once, when the page has settled, to the section that `scrollInfo` names. Any other name is the daily one. */
export function useScrollToSection(scrollInfo: string | undefined) {
  const list = useRef<ScrollView>(null);
  const content = useRef<View>(null);
  const moreWaysMarker = useRef<View>(null);
  const dailyMarker = useRef<View>(null);

  useEffect(() => {
    if (!scrollInfo) return;
    const marker = scrollInfo === MORE_WAYS_TO_EARN_GEMS_SCROLL_INFO ? moreWaysMarker : dailyMarker;
    // Measured only now: a browser does not report a view that has merely moved.
    const scroll = () =>
      content.current &&
      marker.current?.measureLayout(content.current, (_, y) => list.current?.scrollTo({ y: Math.max(y, 0) }));
    let timer: ReturnType<typeof setTimeout> | undefined;
    const callOff = whenIdle(() => {
      timer = setTimeout(scroll, SETTLE_MS);
    }, 600);
    return () => {
      callOff();
      clearTimeout(timer);
    };
  }, [scrollInfo]);

  return { list, content, moreWaysMarker, dailyMarker };
}

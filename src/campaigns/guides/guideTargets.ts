import { type RefObject, useEffect, useRef, useState } from 'react';
import type { View } from 'react-native';
import { measureInAppWindow } from '#/platform/drawing/appWindow';

export type GiftId = 'golden-egg' | 'lucky-egg' | 'may-ball-flower';

const FOLLOW_MS = 200;

/** The gift buttons' pictures, the topmost chat's last. */
const targets = new Set<{ id: GiftId; view: RefObject<View | null> }>();

/** The `ref` of the view that a gift's guide points at. */
export function useGuideTarget(id: GiftId): RefObject<View | null> {
  const view = useRef<View>(null);
  useEffect(() => {
    const target = { id, view };
    targets.add(target);
    return () => void targets.delete(target);
  }, [id]);
  return view;
}

/** The middle of a gift's picture, from the left. Its place depends on labels and stocks that come and go. */
export function useTargetMiddle(id?: GiftId): number | undefined {
  const [middle, setMiddle] = useState<number>();
  useEffect(() => {
    if (!id) return;
    function follow() {
      const view = [...targets].findLast((target) => target.id === id)?.view.current;
      if (view) measureInAppWindow(view, ({ x, width }) => width > 0 && setMiddle(x + width / 2));
    }
    follow();
    const timer = setInterval(follow, FOLLOW_MS);
    return () => clearInterval(timer);
  }, [id]);
  return middle;
}

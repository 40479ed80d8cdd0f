import { type RefObject, useEffect, useRef, useState } from 'react';
import type { View } from 'react-native';
import { shallow } from 'zustand/shallow';
import { measureInAppWindow, type WindowRect } from '#/platform/drawing/appWindow';

export type GiftId = 'golden-egg' | 'lucky-egg' | 'may-ball-flower';

const FOLLOW_MS = 200;

/** What guides point at, the topmost chat's last. */
const targets = new Set<{ id: string; view: RefObject<View | null> }>();

/** The `ref` of the view that a guide points at. */
export function useGuideTarget(id: string): RefObject<View | null> {
  const view = useRef<View>(null);
  useEffect(() => {
    const target = { id, view };
    targets.add(target);
    return () => void targets.delete(target);
  }, [id]);
  return view;
}

/** Where a target stands in the window. That depends on labels and stocks that come and go. */
export function useTargetPlace(id?: string): WindowRect | undefined {
  const [place, setPlace] = useState<WindowRect>();
  useEffect(() => {
    if (!id) return;
    function follow() {
      const view = [...targets].findLast((target) => target.id === id)?.view.current;
      measureInAppWindow(view ?? null, (rect) => {
        if (rect.width > 0) setPlace((known) => (shallow(known, rect) ? known : rect));
      });
    }
    follow();
    const timer = setInterval(follow, FOLLOW_MS);
    return () => clearInterval(timer);
  }, [id]);
  return place;
}

import { useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { type HoldHandlers, HoldToTalk } from './HoldToTalk';

/** The recorder of one screen. A recording that is running when the screen goes is dropped. */
export function useHoldToTalk(handlers: HoldHandlers) {
  const [hold] = useState(() => new HoldToTalk(handlers));
  useEffect(() => hold.setHandlers(handlers));
  useEffect(() => () => hold.end(true), [hold]);
  return {
    hold,
    isBusy: useStore(hold.store, (state) => state.isBusy),
    isPanelVisible: useStore(hold.store, (state) => state.isPanelVisible),
  };
}

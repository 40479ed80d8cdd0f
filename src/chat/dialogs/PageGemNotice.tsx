import { useEffect } from 'react';
import { create } from 'zustand';
import { useChatModalStore } from '#/stores/useChatModalStore';
import { useScreenFocus } from '#/ui/useScreenFocus';
import { GemNotEnough } from './GemNotEnough';

const useNoticesInFront = create(() => 0);

/** A chat that lies under such a page leaves the notice to it. */
export const useHasPageGemNotice = (): boolean => useNoticesInFront((count) => count > 0);

/** The chat's notice of too few gems, for a page that is no chat and spends them too. */
export function PageGemNotice() {
  const isOpen = useChatModalStore((notices) => notices.gemNotEnoughModalOpen);
  const setOpen = useChatModalStore((notices) => notices.setGemNotEnoughModalOpen);
  const isInFront = useScreenFocus();

  useEffect(() => {
    if (!isInFront) return;
    useNoticesInFront.setState((count) => count + 1);
    return () => useNoticesInFront.setState((count) => count - 1);
  }, [isInFront]);
  // Or the next chat would show it.
  useEffect(() => () => setOpen(false), [setOpen]);

  return <GemNotEnough open={isOpen && isInFront} onClose={() => setOpen(false)} />;
}

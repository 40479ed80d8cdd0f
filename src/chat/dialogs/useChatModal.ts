import { useEffect, useEffectEvent, useState } from 'react';
import { whenIdle } from '#/platform/device/whenIdle';
import { type ModalId, selectActiveModalId, useChatModalStore } from '#/stores/useChatModalStore';
import { useScreenFocus } from '#/ui/useScreenFocus';

/**
 * The turn of one of a chat's first-time guides. It is decided when the turn comes: a guide that is not wanted
 * then passes it on for good, and one that is wanted keeps it until it is closed.
 */
export function useChatModal(modalId: ModalId, enabled = true) {
  // A chat that lies under another one must not use up its turns.
  const isInFront = useScreenFocus();
  const isActive = useChatModalStore((state) => selectActiveModalId(state) === modalId) && isInFront;
  const close = () => useChatModalStore.getState().closeModal(modalId);
  const [isReady, setIsReady] = useState(false);

  const begin = useEffectEvent(() => {
    if (enabled) return whenIdle(() => setIsReady(true));
    close();
    return undefined;
  });
  useEffect(() => {
    if (!isActive) return;
    const callOff = begin();
    return () => {
      callOff?.();
      setIsReady(false);
    };
  }, [isActive]);

  /** It shows, or will in a moment. */
  const isDue = isActive && enabled;
  return { isDue, visible: isDue && isReady, close };
}

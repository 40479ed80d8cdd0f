import { useStore } from 'zustand';
import { getMsgCache } from '#/chatdata/state/getMsgCache';

/** Pages through the versions of a reply. Which one is shown reaches the service with the next message. */
export function useChangeRetell(chatKey: string, messageId: string) {
  const store = getMsgCache(chatKey);
  const retellHistory = useStore(store, ({ messages }) => messages[messageId]?.retellHistory);
  const currentRetellIndex = useStore(store, ({ messages }) => messages[messageId]?.currentRetellIndex);

  function show(step: 1 | -1): void {
    const index = (currentRetellIndex ?? NaN) + step;
    const version = retellHistory?.[index];
    if (!version) return;
    store
      .getState()
      .changeMessage(messageId, () => ({ ...version, retellHistory, currentRetellIndex: index }));
  }

  return {
    retellHistory,
    currentRetellIndex,
    handlePrevRetell: () => show(-1),
    handleNextRetell: () => show(1),
  };
}

import { useChatStore } from '#/chatdata/state/useChatStore';

/** Does nothing while the chat waits for an answer: one thing at a time. */
export function whenFree(act: () => void): void {
  if (!useChatStore.getState().isSending) act();
}

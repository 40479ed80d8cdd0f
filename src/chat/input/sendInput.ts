import { useChatStore } from '#/chatdata/state/useChatStore';
import type { ChatInput } from './createChatInput';

/** A double tap sends once. */
const LOCK_MS = 500;
const locked = new WeakSet<ChatInput>();

/** Hands what was typed to the chat, as it is; true when the chat took it, and the field was emptied. */
export async function sendInput(input: ChatInput, send: (text: string) => unknown): Promise<boolean> {
  const { text, takeText } = input.getState();
  const { isSending, isVoiceCallReplyPending } = useChatStore.getState();
  if (!text.trim() || isSending || isVoiceCallReplyPending || locked.has(input)) return false;
  locked.add(input);
  try {
    const isTaken = (await send(text)) !== false;
    // Somebody may have gone on typing.
    if (!isTaken || input.getState().text !== text) return false;
    takeText('');
    return true;
  } catch (error) {
    console.warn('The message was not taken:', error);
    return false;
  } finally {
    setTimeout(() => locked.delete(input), LOCK_MS);
  }
}

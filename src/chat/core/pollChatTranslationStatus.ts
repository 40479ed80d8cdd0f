import type { TranslationStatus } from '#/net/userApi';

interface Poll {
  getStatus: () => Promise<TranslationStatus | null>;
  mutateCharacter: () => Promise<unknown>;
  mutateChatHistory: () => Promise<unknown>;
  /** Ends the poll without a word. */
  signal: AbortSignal;
  intervalMs?: number;
  /** How often it asks again after the first time. */
  maxAttempts?: number;
  onProgressDelayReached?: () => void;
  /** The translation is there, or the poll has given up. */
  onDone?: () => void;
  onError?: (error: unknown) => void;
}

const SLOW_FROM_ATTEMPT = 2;

/** Follows a translation to its end. One question is out at a time, so that no answer comes after that end. */
export async function pollChatTranslationStatus(poll: Poll): Promise<void> {
  const { signal, intervalMs = 3000, maxAttempts = 7 } = poll;
  try {
    for (let attempt = 0; attempt <= maxAttempts; attempt += 1) {
      await new Promise((resolve) => setTimeout(resolve, intervalMs));
      const answer = signal.aborted ? null : await poll.getStatus();
      if (signal.aborted) return;
      if (answer?.status === 'completed') {
        await poll.mutateCharacter();
        if (!signal.aborted) await poll.mutateChatHistory();
        break;
      }
      if (attempt === SLOW_FROM_ATTEMPT) poll.onProgressDelayReached?.();
    }
    if (!signal.aborted) poll.onDone?.();
  } catch (error) {
    if (!signal.aborted) poll.onError?.(error);
  }
}

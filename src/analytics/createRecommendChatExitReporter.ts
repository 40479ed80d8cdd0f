import { trackHomeRecommendChat } from './recommendTracking';
import type { RecommendTrackingContext } from './types';

/**
 * For a chat that may have been opened from a recommended card: the function that it gives reports the
 * rounds chatted, once, however many ways lead out of the chat. It tells whether it reported.
 */
export function createRecommendChatExitReporter(
  context: RecommendTrackingContext | undefined,
  getRounds: () => number,
  getLanguage?: () => string | undefined,
  trackChat = trackHomeRecommendChat,
): () => boolean {
  let done = false;
  return () => {
    const rounds = getRounds();
    if (done || !context || rounds <= 0) return false;
    trackChat(context, rounds, getLanguage?.());
    done = true;
    return true;
  };
}

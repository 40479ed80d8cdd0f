import { reloadHistory } from '#/chat/core/chatHistoryPages';
import { WRITING_MS } from '#/chat/core/useUntilAnswered';

const BETWEEN_LOOKS_MS = 2000;
/** So long the history may be out of reach, or take to come. */
const PATIENCE_MS = 15_000;

const failAfter = (ms: number) =>
  new Promise<never>((_, fail) => setTimeout(fail, ms, new Error('Too slow')));

/**
 * The answer to a move whose stream has broken off, if the service has taken the move and written on. Fails when
 * nobody can tell.
 */
export async function findWrittenRound(characterId: string, move: string): Promise<{ script?: string }> {
  const start = Date.now();
  for (let patience = PATIENCE_MS; ; ) {
    try {
      const [newest = []] = await Promise.race([
        reloadHistory({ chatKey: characterId, isStory: false }),
        failAfter(PATIENCE_MS),
      ]);
      const last = newest.findLastIndex(({ sender_type }) => sender_type === 'user');
      if (newest[last]?.content !== move) return {};
      const answer = newest.slice(last).find((said) => said.sender_type === 'character' && said.content);
      if (answer || Date.now() - start > WRITING_MS) return { script: answer?.content };
      patience = WRITING_MS;
    } catch (error) {
      if (Date.now() - start >= patience) throw error;
    }
    await new Promise((resolve) => setTimeout(resolve, BETWEEN_LOOKS_MS));
  }
}

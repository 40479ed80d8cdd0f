import { reloadHistory } from '#/chat/core/chatHistoryPages';

/** Pauses before each look: the service may still be writing. */
const LOOKS_MS = [0, 1000, 2000, 4000, 8000];
const PATIENCE_MS = 20_000;

async function look(characterId: string, move: string): Promise<string | undefined> {
  for (const pause of LOOKS_MS) {
    await new Promise((resolve) => setTimeout(resolve, pause));
    const [newest = []] = await reloadHistory({ chatKey: characterId, isStory: false });
    const last = newest.findLastIndex(({ sender_type }) => sender_type === 'user');
    if (newest[last]?.content !== move) return undefined;
    const answer = newest.slice(last).find((said) => said.sender_type === 'character' && said.content);
    if (answer) return answer.content;
  }
  return undefined;
}

/** The answer to a move whose stream has broken off, if the service has taken the move and written on. */
export const findWrittenRound = (characterId: string, move: string): Promise<string | undefined> =>
  Promise.race([
    look(characterId, move),
    new Promise<undefined>((resolve) => setTimeout(resolve, PATIENCE_MS, undefined)),
  ]);

import { pollChatTranslationStatus } from './pollChatTranslationStatus';

type Answer = 'processing' | 'completed' | 'failure' | 'signed out meanwhile';

test.each<[Answer[], number, string[]]>([
  [['completed'], 1, ['character', 'history', 'done']],
  [['processing', 'processing', 'processing', 'completed'], 4, ['slow', 'character', 'history', 'done']],
  [Array(9).fill('processing'), 8, ['slow', 'done']],
  [['processing', 'failure'], 2, ['error']],
  [['signed out meanwhile'], 1, []],
])('the answers %j', async (answers, questions, expected) => {
  const user = new AbortController();
  const steps: string[] = [];
  const note = (step: string) => async () => void steps.push(step);
  let asked = 0;
  await pollChatTranslationStatus({
    signal: user.signal,
    intervalMs: 0,
    async getStatus() {
      const status = answers[asked++];
      if (status === 'failure') throw new Error('No connection');
      if (status !== 'signed out meanwhile') return { status };
      user.abort();
      return { status: 'completed' };
    },
    mutateCharacter: note('character'),
    mutateChatHistory: note('history'),
    onProgressDelayReached: note('slow'),
    onDone: note('done'),
    onError: note('error'),
  });
  expect([asked, steps]).toEqual([questions, expected]);
});

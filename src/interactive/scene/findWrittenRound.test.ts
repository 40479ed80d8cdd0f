import { reloadHistory } from '#/chat/core/chatHistoryPages';
import { findWrittenRound } from './findWrittenRound';

jest.mock('#/chat/core/chatHistoryPages');
jest.useFakeTimers();

const history = jest.mocked(reloadHistory);

test('nobody waits long for a history that does not come', async () => {
  history.mockReturnValue(new Promise(() => {}));
  const found = expect(findWrittenRound('7', 'Knock')).rejects.toThrow();
  await jest.advanceTimersByTimeAsync(20_000);
  await found;
});

test('a round that is never written is given up', async () => {
  history.mockResolvedValue([
    [{ sender_type: 'user', content_type: 'text', content: 'Knock', timestamp: 0 }],
  ]);
  const found = findWrittenRound('7', 'Knock');
  await jest.advanceTimersByTimeAsync(70_000);
  expect(await found).toEqual({ script: undefined });
});

import { generatePolaroid } from '#/campaigns/ball/polaroidApi';
import { reloadHistory } from '#/chat/core/chatHistoryPages';
import { chatHistory } from '#/chatdata/chatApi';
import { getMsgCache } from '#/chatdata/state/getMsgCache';
import type { HistoryMediaItem } from '#/chatdata/types';
import { ApiResponseError } from '#/net/apiResponse';
import { DoubtError } from '#/net/sendOnce';
import { developPolaroid } from './developPolaroid';

jest.mock('#/campaigns/ball/polaroidApi');
jest.mock('#/chatdata/chatApi');
jest.mock('#/wallet/useUserWallet');
jest.useFakeTimers();

const photo = (sequence: number) => ({
  sequence,
  url: `${sequence}.png`,
  pending: false,
  media_source: 'polaroid',
});

function historyHolds(...image_media_items: HistoryMediaItem[]) {
  const greeting = {
    sequence: 1,
    sender_type: 'character',
    content: 'Hi',
    content_type: 'text',
    timestamp: 1,
  } as const;
  jest.mocked(chatHistory).mockResolvedValue([{ ...greeting, image_media_items }]);
}

async function openChat(chatKey: string) {
  const reload = () => reloadHistory({ chatKey, isStory: false });
  historyHolds(photo(2));
  await reload();
  const shown = () =>
    Object.values(getMsgCache(chatKey).getState().messages)
      .flatMap((row) => row.mediaItems ?? [])
      .map((item) => item.url ?? 'developing')
      .sort();
  return { reload, shown };
}

test('an older polaroid is not taken for the new one, whose placeholder goes when it comes, however late', async () => {
  const { reload, shown } = await openChat('late');
  jest.mocked(generatePolaroid).mockResolvedValue({ image_url: '3.png', is_free: true });
  developPolaroid('late').noteMaskClosed();
  await jest.advanceTimersByTimeAsync(60_000);
  expect(shown()).toEqual(['2.png', 'developing']);
  historyHolds(photo(2), photo(3));
  await reload();
  expect(shown()).toEqual(['2.png', '3.png']);
});

test('the pending polaroid of the service takes the place of our own, and goes with a failure', async () => {
  const { shown } = await openChat('failed');
  const refusal = new ApiResponseError('Refused', { data: { code: 3 } } as never);
  jest
    .mocked(generatePolaroid)
    .mockReturnValue(new Promise((_, reject) => setTimeout(reject, 5000, refusal)));
  historyHolds(photo(2), { sequence: 3, pending: true, loading_variant: 'polaroid' });
  const failure = developPolaroid('failed').answered.catch((error) => error);
  await jest.advanceTimersByTimeAsync(800);
  expect(shown()).toEqual(['2.png', 'developing']);
  await jest.advanceTimersByTimeAsync(60_000);
  expect([await failure, shown()]).toEqual([refusal, ['2.png']]);
});

test.each([
  ['is on its way', 'arrived', [photo(2), photo(3)], ['2.png', '3.png']],
  ['the history does not show', 'unknown', [photo(2)], ['2.png']],
  ['nobody can tell of', 'unknown', undefined, ['2.png']],
  ['the history shows only older ones than', 'unknown', [photo(1), photo(2)], ['1.png', '2.png']],
])('after a broken line, a polaroid that %s has %s', async (chatKey, end, history, pictures) => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const { shown } = await openChat(chatKey);
  jest.mocked(generatePolaroid).mockImplementation(async () => {
    if (history) historyHolds(...history);
    else jest.mocked(chatHistory).mockRejectedValue(new Error('Network Error'));
    throw new Error('Network Error');
  });
  const answered = developPolaroid(chatKey).answered.then(
    () => 'arrived',
    (error) => (error instanceof DoubtError ? 'unknown' : 'failed'),
  );
  await jest.advanceTimersByTimeAsync(60_000);
  expect(await answered).toBe(end);
  expect(shown()).toEqual(pictures);
});

import { uploadCharacterGIF } from '#/create/createApi';
import { showToast } from '#/ui/toasts/showToast';
import { uploadCard } from './uploadCard';

jest.mock('#/create/createApi', () => ({ uploadCharacterGIF: jest.fn() }));
jest.mock('#/ui/toasts/showToast');
jest.useFakeTimers({ now: 0 });

test('a failing upload is repeated ever more slowly with one toast, until its sheet closes', async () => {
  const seconds: number[] = [];
  jest.mocked(uploadCharacterGIF).mockImplementation(async () => {
    seconds.push(Math.round(Date.now() / 1000));
    throw new Error('Network Error');
  });
  const stop = uploadCard('card.png', () => {});
  await jest.advanceTimersByTimeAsync(100_000);
  stop();
  await jest.advanceTimersByTimeAsync(100_000);
  expect(seconds).toEqual([0, 0, 1, 3, 7, 15, 31, 61, 91]);
  expect(showToast).toHaveBeenCalledTimes(1);
});

test('an upload that ends after its sheet tells nobody', async () => {
  jest.mocked(uploadCharacterGIF).mockResolvedValue({ url: 'old.png' } as never);
  const onUploaded = jest.fn();
  uploadCard('card.png', onUploaded)();
  await jest.advanceTimersByTimeAsync(0);
  expect(onUploaded).not.toHaveBeenCalled();
});

import { readEventStream } from '#/net/readEventStream';
import { showToast } from '#/ui/toasts/showToast';
import { startCinemaStream } from './cinemaApi';

jest.mock('#/net/readEventStream');
jest.mock('#/net/logFailure');
jest.mock('#/ui/toasts/showToast');

test.each(['', 'Out to lunch'])(
  'a round that the service ends with an error is over, and the user is told once: "%s"',
  async (content) => {
    jest.mocked(showToast).mockClear();
    jest
      .mocked(readEventStream)
      .mockImplementation(async ({ onEvent }) => onEvent({ event: 'error', status_code: 500, content }));
    const isExplained = await new Promise((onFailure) => {
      startCinemaStream('7', 'Knock', { onMessage() {}, onImageTask() {}, onComplete() {}, onFailure });
    });
    expect(isExplained).toBe(true);
    expect(showToast).toHaveBeenCalledTimes(1);
  },
);

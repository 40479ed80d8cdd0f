import { checkLongVideoTask, createCustomLongVideo, getLongVideoTaskStatus } from '#/chatdata/chatMediaApi';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { useUserStore } from '#/stores/useUserStore';
import { showToast } from '#/ui/toasts/showToast';
import { checkOngoingTask, generateDrama } from './generateDrama';

jest.mock('#/chatdata/chatMediaApi');
jest.mock('#/chat/core/chatHistoryPages', () => ({ reloadHistory: async () => [] }));
jest.mock('#/wallet/useUserWallet');
jest.mock('#/ui/toasts/showToast');

const running = { task_id: 'reel', status: 'processing' };
const older = { task_id: 'older', status: 'completed' };
const profile = () => getChatPreloadCache('7').getState();
const pass = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000);
let polls: number[];

beforeEach(() => {
  jest.useFakeTimers({ now: 0 });
  jest.clearAllMocks();
  useUserStore.setState({ userId: 'ann' });
  polls = [];
  jest.mocked(createCustomLongVideo).mockResolvedValue(running);
  jest.mocked(checkLongVideoTask).mockResolvedValue(running);
  jest.mocked(getLongVideoTaskStatus).mockImplementation(async () => {
    polls.push(Date.now() / 1000);
    return running;
  });
});
afterEach(() => {
  useUserStore.setState({ userId: null });
  jest.clearAllTimers();
});

test('a reel is followed on its schedule, alone, and no longer than its user stays', async () => {
  // The chat's own question is answered after the reel was begun.
  await Promise.all([checkOngoingTask('7'), generateDrama('7', []), generateDrama('7', [])]);
  expect(createCustomLongVideo).toHaveBeenCalledTimes(1);
  await pass(160);
  useUserStore.setState({ userId: null });
  await pass(100);
  expect(polls).toEqual([0, 10, 20, 30, 60, 90, 120, 130, 140, 150, 155, 160]);
});

test.each([
  ['is being made', running, [0], 0],
  ['is done by now', { ...running, status: 'completed' }, [0], 0],
  ['was over before', older, [], 1],
])(
  'after a lost answer the latest reel is followed unless it is an older one: it %s',
  async (_, latest, expectedPolls, toasts) => {
    jest.mocked(checkLongVideoTask).mockResolvedValue(older);
    jest.mocked(createCustomLongVideo).mockImplementation(async () => {
      jest.mocked(checkLongVideoTask).mockResolvedValue(latest);
      throw new Error('Network Error');
    });
    await generateDrama('7', []);
    await pass(5);
    expect(polls).toEqual(expectedPolls);
    expect(showToast).toHaveBeenCalledTimes(toasts);
  },
);

test.each([
  [{ status: 'completed', video_url: 'reel.mp4' }, 'reel.mp4', 0],
  [{ status: 'failed' }, null, 1],
])(
  'a reel from before the start is followed past a lost answer to its end: %j',
  async (end, latest, toasts) => {
    jest.spyOn(console, 'error').mockImplementation(() => {});
    jest
      .mocked(getLongVideoTaskStatus)
      .mockRejectedValueOnce(new Error('Network Error'))
      .mockResolvedValueOnce({ ...running, ...end });
    await checkOngoingTask('7');
    await pass(29);
    expect(profile().chatMediaCreateOneTimeVideoLoading).toBe(true);
    await pass(100);
    expect(profile()).toMatchObject({ chatMediaCreateOneTimeVideoLoading: false, latestMediaUrl: latest });
    expect(showToast).toHaveBeenCalledTimes(toasts);
    expect(polls).toEqual([]);
  },
);

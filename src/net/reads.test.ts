import { AxiosError } from 'axios';
import { useUserStore } from '#/stores/useUserStore';
import { ApiResponseError } from './apiResponse';
import { authPost } from './authClient';
import { authRead } from './reads';

jest.mock('./authClient');

const post = jest.mocked(authPost);
const broken = new AxiosError('Network Error', AxiosError.ERR_NETWORK);
const read = () => authRead('/wallet/info', undefined, { timeout: 5 });

beforeEach(() => {
  jest.useFakeTimers();
  post.mockReset();
  useUserStore.setState({ userId: '1' });
});

test('a read whose line breaks is made once more, as it was', async () => {
  post.mockRejectedValueOnce(broken).mockResolvedValueOnce('answer');
  const answer = read();
  await jest.runAllTimersAsync();
  await expect(answer).resolves.toBe('answer');
  expect(post.mock.calls).toEqual(Array(2).fill(['/wallet/info', undefined, { timeout: 5 }]));
});

test.each([
  ['the service refuses it', new ApiResponseError('No', { data: { code: 3 } } as never)],
  ['it has waited its time', new AxiosError('', AxiosError.ECONNABORTED)],
  ['it has on a phone', new AxiosError('', AxiosError.ERR_NETWORK, undefined, { responseText: 'timeout' })],
])('it is made once when %s', async (_, error) => {
  post.mockRejectedValue(error);
  await expect(read()).rejects.toBe(error);
  expect(post).toHaveBeenCalledTimes(1);
});

test('nobody else asks what a user before them has asked', async () => {
  post.mockRejectedValue(broken);
  const answer = expect(read()).rejects.toThrow('gone');
  useUserStore.setState({ userId: '2' });
  await jest.runAllTimersAsync();
  await answer;
  expect(post).toHaveBeenCalledTimes(1);
});

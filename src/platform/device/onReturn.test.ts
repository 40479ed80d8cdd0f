import { addNetworkStateListener, getNetworkStateAsync } from 'expo-network';
import { onReturn } from './onReturn';

jest.mock('expo-network', () => ({
  addNetworkStateListener: jest.fn(() => ({ remove() {} })),
  getNetworkStateAsync: jest.fn(),
}));

test.each([
  ['offline from the start', false, [true, true], 1],
  ['online all along', true, [true, true], 0],
  ['offline in between', true, [false, true], 1],
])('%s', async (_, atStart, reports, returns) => {
  jest.mocked(getNetworkStateAsync).mockResolvedValue({ isConnected: atStart });
  const act = jest.fn();
  const stop = onReturn(act);
  await new Promise((resolve) => setTimeout(resolve));
  const [report] = jest.mocked(addNetworkStateListener).mock.lastCall!;
  for (const isConnected of reports) report({ isConnected });
  expect(act).toHaveBeenCalledTimes(returns);
  stop();
});

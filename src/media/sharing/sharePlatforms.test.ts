import * as Clipboard from 'expo-clipboard';
import { openAppOrFallback } from './openAppOrFallback';
import { shareOnPlatform } from './sharePlatforms';

jest.mock('expo-clipboard');
jest.mock('./openAppOrFallback');

test.each([
  ['discord', true, true],
  ['discord', false, false],
  ['tiktok', false, false],
  // It is handed the text.
  ['instagram', false, true],
] as const)('%s, with a text on the clipboard: %s, opens: %s', async (platform, isCopied, opens) => {
  jest.mocked(openAppOrFallback).mockClear();
  jest.mocked(Clipboard.setStringAsync).mockResolvedValue(isCopied);
  expect(await shareOnPlatform(platform, 'https://a.test')).toBe(opens);
  expect(openAppOrFallback).toHaveBeenCalledTimes(opens ? 1 : 0);
});

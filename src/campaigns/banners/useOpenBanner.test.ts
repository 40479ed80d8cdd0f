/*
 * Checks the names and order of the events that one tap sends. The page click comes before the
 * result for a page of the app, and after it for web pages, including the ball's own path.
 */
import { renderHook } from '@testing-library/react';
import { sendEvent } from '#/analytics/sendEvent';
import type { ActivityInfo } from '#/campaigns/activityApi';
import { useOpenBanner } from './useOpenBanner';

jest.mock('#/analytics/sendEvent');
jest.mock('@react-navigation/native', () => ({
  useNavigation: () => ({ navigate: jest.fn() }),
  useLinkTo: () => jest.fn(),
}));

test.each([
  ['a page of the app', '/wallet', ['character_page_click', 'activity_banner_open_result']],
  ["the ball's web page", '/may-ball', ['activity_banner_open_result', 'character_page_click']],
  ['another web page', 'https://a.test', ['activity_banner_open_result', 'character_page_click']],
])('the events of a banner that opens %s', (_, app_jump_url, events) => {
  // The mock is shared by the cases, so calls from an earlier one would otherwise be counted
  // again.
  jest.mocked(sendEvent).mockClear();
  const open = renderHook(() => useOpenBanner('For You')).result.current;
  open({ activity_id: 'tea', banner: { app_jump_url } } as ActivityInfo);
  expect(jest.mocked(sendEvent).mock.calls.map(([name]) => name)).toEqual([
    'activity_banner_click',
    ...events,
  ]);
});

import { act, render } from '@testing-library/react';
import { Text } from 'react-native';
import type { WebViewProps } from '#/platform/webView/types';
import { PackagedPage } from './PackagedPage';

const mockMounts: WebViewProps[] = [];
jest.mock('#/platform/webView/WebView', () => {
  const { useState } = jest.requireActual('react');
  return {
    WebView(props: WebViewProps) {
      useState(() => mockMounts.push(props));
      return null;
    },
  };
});

beforeEach(() => {
  jest.useFakeTimers();
  mockMounts.length = 0;
});
afterEach(() => jest.useRealTimers());

const load = () => Promise.resolve({ html: '<html lang="en">' });
const wait = (ms: number) => act(async () => jest.advanceTimersByTime(ms));

test.each([
  ['a silent page is replaced twice', [], 3],
  ['a page that has spoken is waited for', ['WEXLY_DOM_STARTED'], 1],
  ['a page that has drawn itself is shown', ['WEXLY_DOM_STARTED', 'WEXLY_DOM_READY'], 1],
])('%s', async (_, said, mounts) => {
  const page = render(
    <PackagedPage load={load} title="" data={{}} onMessage={() => {}} cover={<Text>Wait</Text>} />,
  );
  await wait(0);
  act(() => {
    for (const type of said) mockMounts[0]!.onMessage!({ data: JSON.stringify({ type }), origin: 'null' });
  });
  for (let minute = 0; minute < 4; minute += 1) await wait(60_000);
  expect(mockMounts).toHaveLength(mounts);
  expect(!!page.queryByText('Wait')).toBe(!said.includes('WEXLY_DOM_READY'));
});

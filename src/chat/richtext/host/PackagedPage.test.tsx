import { act, fireEvent, render } from '@testing-library/react';
import { Text } from 'react-native';
import type { WebViewProps } from '#/platform/webView/types';
import { PackagedPage } from './PackagedPage';

const mockMounts: WebViewProps[] = [];
let mockIsCaught = false;
jest.mock('#/platform/webView/WebView', () => {
  const { useImperativeHandle, useState } = jest.requireActual('react');
  return {
    WebView(props: WebViewProps) {
      useState(() => mockMounts.push(props));
      const postMessage = (data: string) => mockIsCaught || props.onMessage!({ data, origin: 'null' });
      useImperativeHandle(props.ref, () => ({ postMessage }));
      return null;
    },
  };
});

beforeEach(() => {
  jest.useFakeTimers();
  mockMounts.length = 0;
  mockIsCaught = false;
});
afterEach(() => jest.useRealTimers());

const load = () => Promise.resolve({ html: '<html lang="en">' });
const wait = (ms: number) => act(async () => jest.advanceTimersByTime(ms));
const say = (type: string) =>
  act(() => mockMounts.at(-1)!.onMessage!({ data: JSON.stringify({ type }), origin: 'null' }));

async function open(title = '') {
  const page = render(
    <PackagedPage
      load={load}
      title={title}
      data={{}}
      onMessage={() => {}}
      cover={(retry) => <Text onPress={retry}>{retry ? 'Retry' : 'Wait'}</Text>}
    />,
  );
  await wait(0);
  return page;
}

test.each([
  ['a silent page is replaced twice', [], 3, 'Retry'],
  ['a page that has spoken is not replaced', ['WEXLY_DOM_STARTED'], 1, 'Retry'],
  ['a page that has drawn itself is shown', ['WEXLY_DOM_STARTED', 'WEXLY_DOM_READY'], 1, ''],
])('%s', async (_, said, mounts, cover) => {
  const { container } = await open();
  expect(container.textContent).toBe('Wait');
  for (const type of said) say(type);
  for (let minute = 0; minute < 4; minute += 1) await wait(60_000);
  expect(mockMounts).toHaveLength(mounts);
  expect(container.textContent).toBe(cover);
  say('WEXLY_DOM_READY');
  expect(container.textContent).toBe('');
});

test('a page that crashes after each start is replaced twice, one that has stood for a while always', async () => {
  const { container, getByText } = await open();
  const crash = async (age: number) => {
    say('WEXLY_DOM_READY');
    await wait(age);
    act(() => mockMounts.at(-1)!.onError!({}));
  };
  for (let day = 0; day < 5; day += 1) await crash(60_000);
  expect(mockMounts).toHaveLength(6);
  for (let time = 0; time < 3; time += 1) await crash(1000);
  expect(mockMounts).toHaveLength(8);
  fireEvent.click(getByText('Retry'));
  expect(mockMounts).toHaveLength(9);
  expect(container.textContent).toBe('Wait');
});

test('a page that came only at its last try has two more when it crashes', async () => {
  await open();
  for (const ms of [2000, 4000]) await wait(ms);
  say('WEXLY_DOM_STARTED');
  for (let time = 0; time < 3; time += 1) act(() => mockMounts.at(-1)!.onError!({}));
  expect(mockMounts).toHaveLength(5);
});

test('a page that a script has caught makes way for one with closed boxes, and so it begins from then on', async () => {
  const hasClosedBoxes = () =>
    mockMounts.map(({ source }) => 'html' in source && source.html.includes('data-boxes="closed"'));
  const { unmount } = await open('Ada');
  say('WEXLY_DOM_READY');
  await wait(60_000);
  mockIsCaught = true;
  await wait(14_000);
  await wait(4000);
  expect(hasClosedBoxes()).toEqual([false, true]);
  unmount();
  await open('Ada');
  await open('Bo');
  expect(hasClosedBoxes()).toEqual([false, true, true, false]);
});

import { act, renderHook, waitFor } from '@testing-library/react';
import { useEffect } from 'react';
import '#/account/requestCache';
import type { ChattedItem } from '#/chatdata/types';
import { i18n } from '#/i18n/i18n';
import { authClient } from '#/net/authClient';
import { AppEventEmitter } from '#/platform/AppEventEmitter';
import { getKeyValueStore } from '#/platform/storage/keyValueStore';
import { useUserStore } from '#/stores/useUserStore';
import { getChatListCache, setChatListCache } from './chatListCache';
import { useUserChattedList } from './useUserChattedList';

const page = (...ids: string[]) => ids.map((item_id) => ({ item_id }) as ChattedItem);
const ids = (pages?: ChattedItem[][]) => pages?.map((items) => items.map((item) => item.item_id).join(' '));

/** What the service was asked for, as the user, the language and the page. */
let asked: string[];
let answer: (page: number) => ChattedItem[];

beforeEach(() => {
  asked = [];
  answer = (number) => page(`new ${number}`);
  jest.spyOn(console, 'error').mockImplementation(() => {});
  jest.spyOn(authClient, 'post').mockImplementation(async (_, body) => {
    const request = body as { language_code: string; page: number };
    asked.push(`${useUserStore.getState().userId} ${request.language_code} ${request.page}`);
    return { data: { code: 0, data: answer(request.page) } };
  });
  act(() => useUserStore.getState().setUserId(null));
});

const signIn = (userId: string) => act(() => useUserStore.getState().setUserId(userId));

test('what the device remembers is there at once, until the service has answered', async () => {
  setChatListCache([page('old'), page('older')]);
  signIn('1');
  const { result } = renderHook(useUserChattedList);
  expect(ids(result.current.data)).toEqual(['old', 'older']);
  expect(result.current.isLoading).toBe(true);
  await waitFor(() => expect(ids(result.current.data)).toEqual(['new 0']));
  expect(ids(getChatListCache()!)).toEqual(['new 0']);
});

test('one page more is one request more, and none after a failure', async () => {
  signIn('2');
  const { result } = renderHook(useUserChattedList);
  act(() => result.current.loadMore());
  await waitFor(() => expect(result.current.isValidating).toBe(false));
  expect(asked).toEqual(['2 en 0']);

  await act(async () => result.current.loadMore());
  expect(asked).toEqual(['2 en 0', '2 en 1']);
  expect(ids(result.current.data)).toEqual(['new 0', 'new 1']);

  answer = () => {
    throw new Error('offline');
  };
  await act(async () => result.current.loadMore());
  await act(async () => result.current.loadMore());
  expect(asked).toHaveLength(3);
  expect(ids(result.current.data)).toEqual(['new 0', 'new 1']);

  answer = (number) => page(`newer ${number}`);
  await act(async () => AppEventEmitter.emit('CHATTED_LIST_REFRESH'));
  expect(ids(result.current.data)?.slice(0, 2)).toEqual(['newer 0', 'newer 1']);
});

test('a chat that was begun while no page showed the list is there when one opens', async () => {
  signIn('5');
  const earlier = renderHook(useUserChattedList);
  await waitFor(() => expect(ids(earlier.result.current.data)).toEqual(['new 0']));
  earlier.unmount();
  answer = () => page('begun since');
  AppEventEmitter.emit('CHATTED_LIST_REFRESH');
  const { result } = renderHook(useUserChattedList);
  await waitFor(() => expect(ids(result.current.data)).toEqual(['begun since']));
  expect(asked).toHaveLength(2);
});

test('the old list stays for another language, and goes at once with its user', async () => {
  signIn('3');
  const { result } = renderHook(useUserChattedList);
  await waitFor(() => expect(ids(result.current.data)).toEqual(['new 0']));
  answer = (number) => page(`neu ${number}`);
  await act(async () => {
    i18n.changeLanguage('de');
  });
  await waitFor(() => expect(ids(result.current.data)).toEqual(['neu 0']));

  const shown: unknown[] = [];
  renderHook(() => {
    const { data } = useUserChattedList();
    useEffect(() => void shown.push(ids(data)?.join()));
  });
  shown.length = 0;
  answer = () => [];
  signIn('4');
  await waitFor(() => expect(shown.at(-1)).toBe(''));
  expect(new Set(shown)).toEqual(new Set([undefined, '']));
  i18n.changeLanguage('en');
});

test.each(['', '[]', '{"a":1}', 'nonsense'])('%j on the device is no list', (stored) => {
  getKeyValueStore('chat-list-cache').set('chattedListCache', stored);
  expect(getChatListCache()).toBeNull();
});

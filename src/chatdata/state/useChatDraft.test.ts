import { act, renderHook } from '@testing-library/react';
import { keyValueStore } from '#/platform/storage/keyValueStore';
import { useUserStore } from '#/stores/useUserStore';
import { chatDraftLru, getChatDraft, setChatDraft } from './chatDrafts';
import { PersistLRU } from './PersistLRU';
import { useChatDraft } from './useChatDraft';

beforeEach(() => {
  jest.useFakeTimers();
  chatDraftLru.clear();
});

afterEach(() => jest.useRealTimers());

const use = (chatKey: string) => renderHook((key: string) => useChatDraft(key), { initialProps: chatKey });

test('a draft is saved when typing pauses, and at once when the chat is left', () => {
  setChatDraft('8', 'Other');
  const { result, rerender, unmount } = use('7');
  result.current.saveDraft('Hel');
  jest.advanceTimersByTime(200);
  result.current.saveDraft(' Hello ');
  jest.advanceTimersByTime(200);
  expect(getChatDraft('7')).toBeUndefined();
  jest.advanceTimersByTime(100);
  expect(getChatDraft('7')?.text).toBe('Hello');

  result.current.saveDraft('Hello you');
  rerender('8');
  expect(getChatDraft('7')?.text).toBe('Hello you');
  expect(result.current.initialDraft).toBe('Other');

  act(() => result.current.clearDraft());
  expect(result.current.initialDraft).toBe('');
  unmount();
  expect(getChatDraft('8')).toBeUndefined();
});

test('what somebody was typing when they signed out is not kept for the next one', () => {
  useUserStore.getState().setUserId('1');
  const { result, unmount } = use('7');
  result.current.saveDraft('Secret');
  useUserStore.getState().setUserId('2');
  unmount();
  expect(getChatDraft('7')).toBeUndefined();
});

test('the entries used last survive, in their order, also a restart and another tab', () => {
  const drafts = new PersistLRU<string>('test_lru', 2);
  drafts.setItem('a', '1');
  drafts.setItem('b', '2');
  drafts.getItem('a');
  drafts.setItem('c', '3');
  const restored = new PersistLRU<string>('test_lru', 2);
  expect(['a', 'b', 'c'].map((key) => restored.getItem(key))).toEqual(['1', undefined, '3']);

  // As another tab of the browser does.
  drafts.setItem('d', '4');
  expect(restored.keys()).toEqual(['c', 'd']);
  restored.removeItem('c');
  expect(drafts.keys()).toEqual(['d']);

  keyValueStore.set('test_lru', 'broken');
  const logged = jest.spyOn(console, 'warn').mockImplementation(() => {});
  expect(new PersistLRU('test_lru', 2).getItem('a')).toBeUndefined();
  expect(logged).toHaveBeenCalled();
});

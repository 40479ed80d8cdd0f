import { act, renderHook } from '@testing-library/react';
import { useUserStore } from '#/stores/useUserStore';
import { useToastStore } from '#/ui/toasts/showToast';
import { Diary } from './diaries';
import { useDiaryPage } from './useDiaryPage';

let stored: Record<string, string>;
let isOffline: boolean;
let diary: Diary;
let users = 0;

/** Writing takes longer than reading. */
const answer = (ms: number) =>
  new Promise((resolve, reject) => setTimeout(isOffline ? reject : resolve, ms, new Error('offline')));
const passed = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

beforeEach(() => {
  jest.useFakeTimers();
  stored = { monday: 'Old', tuesday: '' };
  isOffline = false;
  useUserStore.setState({ userId: String(++users) });
  diary = new Diary(
    'own',
    ({ date }) => answer(10).then(() => stored[date]),
    ({ date, content }) => answer(100).then(() => Object.assign(stored, { [date]: content })),
  );
});

async function open() {
  const hook = renderHook((date) => useDiaryPage(diary, '7', date), { initialProps: 'monday' });
  await passed(500);
  act(() => hook.result.current.toggleEditing());
  return { ...hook, type: (text: string) => act(() => hook.result.current.change(text)) };
}

test('every word stands under its day, however quickly days and the page are left', async () => {
  const { result, rerender, unmount, type } = await open();
  type('Monday');
  rerender('tuesday');
  type('Before the day has come');
  rerender('monday');
  await passed(500);
  expect(result.current).toMatchObject({ text: 'Monday', isEditing: true });
  rerender('tuesday');
  await passed(500);
  type('Tuesday');
  await passed(2100);
  expect(stored.tuesday).toBe('Tuesday');
  type('Tuesday night');
  unmount();
  await passed(500);
  expect(stored).toEqual({ monday: 'Monday', tuesday: 'Tuesday night' });
});

test('a failed save is told, and its words come back with their day and are saved then', async () => {
  const { result, rerender, type } = await open();
  isOffline = true;
  type('New');
  rerender('tuesday');
  await passed(500);
  expect(useToastStore.getState().toast?.text2).toBe('Failed to save');
  isOffline = false;
  rerender('monday');
  await passed(3000);
  await passed(3000);
  expect([result.current.text, stored.monday]).toEqual(['New', 'New']);
});

test('unsaved words wait for their writer to sign in again, and for nobody else', async () => {
  const writer = useUserStore.getState().userId;
  const { type, unmount } = await open();
  isOffline = true;
  type('New');
  unmount();
  await passed(500);
  isOffline = false;
  useUserStore.setState({ userId: null });
  useUserStore.setState({ userId: writer });
  expect(await diary.load({ character_id: '7', date: 'monday' })).toBe('New');
  useUserStore.setState({ userId: null });
  useUserStore.setState({ userId: 'other' });
  const read = diary.load({ character_id: '7', date: 'monday' });
  await passed(500);
  expect(await read).toBe('Old');
});

test('a day that could not be loaded is never written over, and can be loaded again', async () => {
  const { result, rerender, type } = await open();
  stored.tuesday = 'Precious';
  isOffline = true;
  rerender('tuesday');
  await passed(500);
  isOffline = false;
  for (const _ of [1, 2, 3]) act(() => result.current.toggleEditing());
  type('x');
  await passed(3000);
  expect(result.current).toMatchObject({ state: 'error', isEditing: false });
  act(() => result.current.retry());
  await passed(500);
  expect(result.current).toMatchObject({ state: 'ready', text: 'Precious' });
  expect(stored.tuesday).toBe('Precious');
});

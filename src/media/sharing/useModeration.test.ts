import { act, renderHook } from '@testing-library/react';
import { ApiResponseError } from '#/net/apiResponse';
import { authClient } from '#/net/authClient';
import { useToastStore } from '#/ui/toasts/showToast';
import { useModeration } from './useModeration';

/** Opens a sheet whose checks the test answers, in the order in which they were asked. */
function openSheet(earlyPress?: 'refused') {
  const checks: ((answer: unknown) => void)[] = [];
  jest.spyOn(authClient, 'post').mockImplementation(() => new Promise((resolve) => checks.push(resolve)));
  const hook = renderHook((visible: boolean) => useModeration(visible, { character_id: '7' }, earlyPress), {
    initialProps: true,
  });
  const done: string[] = [];
  return {
    done,
    show: hook.rerender,
    press: (name: string) => hook.result.current(() => done.push(name)),
    answer: (number: number, answer: () => unknown) => act(async () => checks[number]!(answer())),
  };
}

const says = (ok: boolean) => () => ({ data: { code: 0, data: { ok } } });
const refuses = (data: unknown) => () =>
  Promise.reject(new ApiResponseError('No', { data: { code: 3, data } } as never));
const toast = () => useToastStore.getState().toast?.text2;

test.each([
  ['a yes', says(true), true],
  ['a no', says(false), false],
  ['an error that says yes', refuses({ ok: true }), true],
  ['an error that says nothing', refuses(null), false],
  ['no answer', () => Promise.reject(new Error('Network Error')), true],
])('of two early presses the last one waits for %s', async (_, answer, isAllowed) => {
  const sheet = openSheet();
  await sheet.press('first');
  await sheet.press('second');
  expect(toast()).toBe('Checking content compliance');
  await sheet.answer(0, answer);
  expect(sheet.done).toEqual(isAllowed ? ['second'] : []);
  if (!isAllowed) expect(toast()).toBe('Share content contains sensitive information');
});

test('a sheet may refuse early presses instead', async () => {
  const sheet = openSheet('refused');
  await sheet.press('early');
  await sheet.answer(0, says(true));
  await sheet.press('late');
  expect(sheet.done).toEqual(['late']);
});

test('neither the press nor the verdict of a closed sheet reaches the next one', async () => {
  const sheet = openSheet();
  await sheet.press('old');
  sheet.show(false);
  sheet.show(true);
  await sheet.answer(0, says(true));
  await sheet.press('new');
  await sheet.answer(1, says(false));
  expect(sheet.done).toEqual([]);
});

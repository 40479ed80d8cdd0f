import { act, renderHook } from '@testing-library/react';
import { createElement, type ReactNode, Suspense, use } from 'react';
import { useAskedAnew } from './useAskedAnew';

let asked: { question: string; answer: (text: string) => void; fail: (error: Error) => void }[];
const ask = (question: string) =>
  new Promise<string>((answer, fail) => asked.push({ question, answer, fail }));

const open = (first: string) =>
  renderHook(
    (question) => {
      const { data, error, mutate } = useAskedAnew(question, ask);
      return { data, error, mutate };
    },
    { initialProps: first },
  );

let isCovered = false;
const forGood = new Promise<never>(() => {});
/** A phone freezes those that lie behind another one. */
const Screen = ({ children }: { children: ReactNode }) => (isCovered ? use(forGood) : children);

beforeEach(() => {
  asked = [];
});

test('only the newest question is answered, and each is asked anew when it comes back', async () => {
  const { result, rerender } = open('one');
  rerender('two');
  await act(async () => asked[0]!.answer('late'));
  expect(result.current.data).toBeUndefined();
  await act(async () => asked[1]!.answer('second'));
  expect(result.current.data).toBe('second');

  rerender('one');
  expect(result.current.data).toBeUndefined();
  rerender('two');
  expect(result.current.data).toBeUndefined();
  await act(async () => asked[2]!.answer('late'));
  await act(async () => asked[3]!.answer('newer'));
  expect(result.current.data).toBe('newer');
  rerender('one');
  expect([result.current.data, asked.length]).toEqual([undefined, 5]);
});

test('a page shows nothing of an earlier visit, nor of another page that asks the same', async () => {
  const first = open('one');
  await act(async () => asked[0]!.answer('old'));
  const second = open('one');
  first.unmount();
  const third = open('one');
  expect([second.result.current.data, third.result.current.data, asked.length]).toEqual([
    undefined,
    undefined,
    3,
  ]);
});

test('a screen that comes back from behind another one asks nothing again', async () => {
  const wrapper = (screen: { children: ReactNode }) =>
    createElement(Suspense, null, createElement(Screen, screen));
  const { result, rerender } = renderHook(() => useAskedAnew('one', ask).data, { wrapper });
  await act(async () => asked[0]!.answer('here'));
  for (isCovered of [true, false]) await act(async () => rerender());
  await act(() => new Promise(requestAnimationFrame));
  expect([result.current, asked.length]).toEqual(['here', 1]);
});

test('what has failed is asked again only on request', async () => {
  const { result } = open('one');
  await act(async () => asked[0]!.fail(new Error('offline')));
  expect([result.current.error?.message, asked.length]).toEqual(['offline', 1]);
  act(() => void result.current.mutate(undefined));
  expect(result.current.error).toBeUndefined();
  await act(async () => asked[1]!.answer('here'));
  expect(result.current.data).toBe('here');
});

test.each([
  ['the page has closed', false],
  ['nothing is asked any more', true],
])('once %s, nobody is told of a late answer', async (_, isOpen) => {
  const tell = jest.fn();
  for (const settle of [() => asked[0]!.answer('late'), () => asked[1]!.fail(new Error('offline'))]) {
    const { rerender, unmount } = renderHook(
      (question) => useAskedAnew(question, ask, { onSuccess: tell, onError: tell }),
      { initialProps: 'one' },
    );
    if (isOpen) rerender('');
    else unmount();
    await act(async () => settle());
  }
  expect(tell).not.toHaveBeenCalled();
});

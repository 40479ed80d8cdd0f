import { renderHook } from '@testing-library/react';
import { useGuideTurn } from './useGuideTurn';

const guide = (kind?: Parameters<typeof useGuideTurn>[1]) =>
  renderHook((isWanted) => useGuideTurn(isWanted, kind), { initialProps: true });

test('guides show one at a time, as they came, after all questions', () => {
  const guides = [guide(), guide(), guide('question')] as const;
  const shown = () => guides.map(({ result }) => result.current);
  expect(shown()).toEqual([false, false, true]);
  guides[2].rerender(false);
  expect(shown()).toEqual([true, false, false]);
  guides[0].unmount();
  expect(guides[1].result.current).toBe(true);
});

import { renderHook } from '@testing-library/react';
import { useGuideTurn } from './useGuideTurn';

const guide = (goesFirst = false) =>
  renderHook((isWanted) => useGuideTurn(isWanted, { goesFirst }), { initialProps: true });

test('guides show one at a time, as they came, save one that goes first', () => {
  const guides = [guide(), guide(), guide(true)] as const;
  const shown = () => guides.map(({ result }) => result.current);
  expect(shown()).toEqual([false, false, true]);
  guides[2].rerender(false);
  expect(shown()).toEqual([true, false, false]);
  guides[0].unmount();
  expect(guides[1].result.current).toBe(true);
});

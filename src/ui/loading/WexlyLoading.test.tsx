import { act, render, screen } from '@testing-library/react';
import { TestFrame } from '#/ui/TestFrame';
import { WexlyLoading } from './WexlyLoading';

test.each([
  ['nothing flashes over what can still be used', true],
  ['what has to wait is covered at once', false],
])('%s', (_, isPassive) => {
  jest.useFakeTimers();
  render(<WexlyLoading loading isPassive={isPassive} />, { wrapper: TestFrame });
  act(() => void jest.advanceTimersByTime(200));
  expect(screen.queryAllByRole('progressbar')).toHaveLength(isPassive ? 0 : 1);
  act(() => void jest.advanceTimersByTime(1000));
  expect(screen.getByRole('progressbar')).toBeTruthy();
});

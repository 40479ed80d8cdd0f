import { act, fireEvent, render, screen } from '@testing-library/react';
import { TestFrame } from '#/ui/TestFrame';
import { DiaryGuide } from './DiaryGuide';

test('a scroll ends the guide, but not one that was under way when it came up', () => {
  jest.useFakeTimers();
  const page = (isWanted: boolean) => <DiaryGuide isWanted={isWanted} face="" testID="page" />;
  const { rerender } = render(page(false), { wrapper: TestFrame });
  const scroll = () => {
    act(() => void jest.advanceTimersByTime(16));
    fireEvent.scroll(screen.getByTestId('page'), { target: { scrollTop: 50 } });
  };
  scroll();
  rerender(page(true));
  for (let frame = 0; frame < 60; frame += 1) scroll();
  expect(screen.getByText(/^Scroll down/)).toBeTruthy();
  act(() => void jest.advanceTimersByTime(1000));
  scroll();
  expect(screen.queryByText(/^Scroll down/)).toBeNull();
});

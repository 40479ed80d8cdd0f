import { act, fireEvent, render, screen } from '@testing-library/react';
import { SearchBar } from './SearchBar';

test('takes the focus once, when its page has opened, and clears with a button', () => {
  jest.useFakeTimers();
  const onQueryChange = jest.fn();
  const { rerender } = render(<SearchBar searchQuery="" onQueryChange={onQueryChange} />);
  const input = screen.getByPlaceholderText('Search');
  act(() => jest.advanceTimersByTime(599));
  expect(document.activeElement).not.toBe(input);
  act(() => jest.advanceTimersByTime(1));
  expect(document.activeElement).toBe(input);

  expect(screen.queryByLabelText('Clear')).toBeNull();
  rerender(<SearchBar searchQuery=" " onQueryChange={onQueryChange} />);
  fireEvent.click(screen.getByLabelText('Clear'));
  expect(onQueryChange).toHaveBeenCalledWith('');
  input.blur();
  rerender(<SearchBar searchQuery="" onQueryChange={onQueryChange} />);
  act(() => jest.advanceTimersByTime(600));
  expect(document.activeElement).not.toBe(input);
  jest.useRealTimers();
});

import { fireEvent, render, screen } from '@testing-library/react';
import { WexlyCell } from './WexlyCell';
import { WexlySwitch } from './WexlySwitch';

test('separators stand only between the rows that are there', () => {
  const rows = [<WexlyCell key="a" title="First" />, false, <WexlyCell key="b" title="Third" />];
  const { container, rerender } = render(<WexlyCell.Group>{rows}</WexlyCell.Group>);
  expect(container.firstElementChild?.children).toHaveLength(3);
  rerender(<WexlyCell.Group hideSeparator>{rows}</WexlyCell.Group>);
  expect(container.firstElementChild?.children).toHaveLength(2);
});

test('a switch asks for the other value and leaves the row alone', () => {
  const onChange = jest.fn();
  const onPress = jest.fn();
  render(
    <WexlyCell title="Sound" onPress={onPress} value={<WexlySwitch value={false} onChange={onChange} />} />,
  );
  const control = screen.getByRole('switch');
  fireEvent.click(control);
  expect(onChange.mock.calls).toEqual([[true]]);
  expect(control.getAttribute('aria-checked')).toBe('false');
  expect(onPress).not.toHaveBeenCalled();
  fireEvent.click(screen.getByText('Sound'));
  expect(onPress).toHaveBeenCalledTimes(1);
});

import { fireEvent, render, screen } from '@testing-library/react';
import { WexlyInput } from './WexlyInput';

const border = () => getComputedStyle(screen.getByRole('textbox')).borderTopColor;

test("the border of the caller gives way to the focus's, and comes back", () => {
  const onFocus = jest.fn();
  render(<WexlyInput style={{ borderColor: '#FF0000' }} onFocus={onFocus} />);
  expect(border()).toBe('rgba(255,0,0,1.00)');
  fireEvent.focus(screen.getByRole('textbox'));
  expect(border()).toBe('rgba(255,255,255,0.30)');
  expect(onFocus).toHaveBeenCalledTimes(1);
  fireEvent.blur(screen.getByRole('textbox'));
  expect(border()).toBe('rgba(255,0,0,1.00)');
});

test('only a text of the error takes room under the field', () => {
  const { rerender } = render(<WexlyInput errorText="" />);
  expect(screen.queryByRole('alert')).toBeNull();
  rerender(<WexlyInput errorText="Required" />);
  expect(screen.getByRole('alert').textContent).toBe('Required');
});

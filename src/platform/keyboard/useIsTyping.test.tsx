import { act, fireEvent, render, screen } from '@testing-library/react';
import { TextInput } from 'react-native';
import { useIsTyping } from './useIsTyping';

function Field() {
  const [isTyping, handlers] = useIsTyping();
  return <TextInput {...handlers} placeholder={isTyping ? 'open' : 'closed'} />;
}

test('a field stays open under a press that takes its focus, and for one that gives it back', () => {
  jest.useFakeTimers();
  render(<Field />);
  const field = screen.getByRole('textbox');
  const looks = () => field.getAttribute('placeholder');
  const press = () => {
    fireEvent.mouseDown(document.body);
    act(() => field.blur());
  };
  const release = () => {
    fireEvent.mouseUp(document.body);
    act(() => jest.runAllTimers());
  };

  act(() => field.focus());
  press();
  expect(looks()).toBe('open');
  act(() => field.focus());
  release();
  expect(looks()).toBe('open');
  press();
  release();
  expect(looks()).toBe('closed');

  act(() => field.focus());
  act(() => field.blur());
  expect(looks()).toBe('closed');
});

import { act, render, screen } from '@testing-library/react';
import { Pressable } from 'react-native';
import { WexlyButton } from './WexlyButton';

test.each([
  ['ready', {}, 1],
  ['loading', { loading: true }, 0],
  ['disabled', { disabled: true }, 0],
])('a %s button takes the tap itself', (_, state, taps) => {
  const onPress = jest.fn();
  const beneath = jest.fn();
  render(
    <Pressable onPress={beneath}>
      <WexlyButton text="Save" onPress={onPress} {...state} />
    </Pressable>,
  );
  const button = screen.getByRole('button');
  act(() => button.click());
  expect(onPress).toHaveBeenCalledTimes(taps);
  expect(beneath).not.toHaveBeenCalled();
  expect(getComputedStyle(button).pointerEvents).not.toBe('none');
});

test.each([
  ['an empty colour gives the accent', { primaryColor: '' }, 'rgb(156, 72, 68)'],
  [
    'a secondary button has no colour of its own',
    { type: 'secondary', primaryColor: 'red' },
    'rgba(255, 255, 255, 0.05)',
  ],
  ['a disabled one loses its colour', { disabled: true }, 'rgba(255, 255, 255, 0.05)'],
  ['or keeps it and fades', { disabled: true, disabledStyleMode: 'opacity' }, 'rgb(156, 72, 68)'],
  ["the caller's fill wins", { disabled: true, style: { backgroundColor: 'blue' } }, 'rgb(0, 0, 255)'],
] as const)('%s', (_, props, fill) => {
  render(<WexlyButton text="Save" {...props} />);
  expect(getComputedStyle(screen.getByRole('button')).backgroundColor).toBe(fill);
});

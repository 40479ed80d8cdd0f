import { act, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { loginSoftIn } from '#/login/loginAnimations';
import { Crossfade } from './Crossfade';

test('the old content stays as it was until it has faded out, and can come back before', () => {
  jest.useFakeTimers();
  const step = (id: string, text: string) => (
    <Crossfade id={id} entrance={loginSoftIn()} leaving={180}>
      <Text>{text}</Text>
    </Crossfade>
  );
  const seen = () => screen.getAllByText(/./).map((node) => node.textContent);
  const { rerender } = render(step('tags', 'Pick a tag'));
  rerender(step('characters', 'Loading'));
  rerender(step('characters', 'Pick a character'));
  expect(seen()).toEqual(['Pick a tag', 'Pick a character']);
  act(() => jest.advanceTimersByTime(180));
  expect(seen()).toEqual(['Pick a character']);

  rerender(step('tags', 'Pick a tag'));
  rerender(step('characters', 'Pick another character'));
  expect(seen()).toEqual(['Pick a tag', 'Pick another character']);
  act(() => jest.advanceTimersByTime(180));
  expect(seen()).toEqual(['Pick another character']);
  jest.useRealTimers();
});

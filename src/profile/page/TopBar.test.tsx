import { cleanup, render, screen } from '@testing-library/react';
import { makeMutable } from 'react-native-reanimated';
import { useProfile } from '#/profile/useProfile';
import { TestFrame } from '#/ui/TestFrame';
import { TopBar } from './TopBar';

jest.mock('#/profile/useProfile');
jest.mock('@react-navigation/native', () => ({ useNavigation: jest.fn() }));

/** What can be seen of a text, from 0 to 1. */
function opacityOf(text: string | RegExp): number {
  let opacity = 1;
  for (let part: Element | null = screen.getByText(text); part; part = part.parentElement)
    opacity *= Number(getComputedStyle(part).opacity || 1);
  return opacity;
}

test('wherever a profile is scrolled to, its name and its id are never seen over each other', () => {
  jest
    .mocked(useProfile)
    .mockReturnValue({ isSelf: true, nickname: 'Wren' } as ReturnType<typeof useProfile>);
  const seen = Array.from({ length: 6 }, (_, step) => {
    const scrollY = makeMutable(step * 100);
    render(<TopBar userId="1719830400000000001" canGoBack={false} scrollY={scrollY} />, {
      wrapper: TestFrame,
    });
    const both = [opacityOf(/^UID/), opacityOf('Wren')];
    cleanup();
    return both;
  });
  expect(seen.filter(([id, name]) => id && name)).toEqual([]);
  expect([seen[0], seen.at(-1)]).toEqual([
    [1, 0],
    [0, 1],
  ]);
});

import { render, screen } from '@testing-library/react';
import type { UserStats } from '#/profile/types';
import { useProfile } from '#/profile/useProfile';
import { FollowInfo } from './FollowInfo';

jest.mock('#/profile/useProfile');
jest.mock('#/ui/useScreenFocus', () => ({ useScreenFocus: () => false }));
jest.mock('@react-navigation/native', () => ({ useNavigation: jest.fn() }));

test.each<[string, UserStats | null | undefined, string, string]>([
  ['that are awaited', undefined, '–', '–'],
  ['that the service does not have', null, '0', '0'],
  ['of which one is missing', { followees_count: 1250 }, '1.2K', '0'],
])('counters %s', (_, followerInfo, followers, likes) => {
  jest.mocked(useProfile).mockReturnValue({ followerInfo } as ReturnType<typeof useProfile>);
  render(<FollowInfo userId="1" />);
  const shown = (label: string) => screen.getByText(label).previousSibling?.textContent;
  expect([shown('Followers'), shown('Likes')]).toEqual([followers, likes]);
});

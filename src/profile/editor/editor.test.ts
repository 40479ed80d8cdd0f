import { act, renderHook } from '@testing-library/react';
import { getUser, updateUserProfile } from '#/net/userApi';
import { validateSocialUrl } from '#/profile/socialPlatforms';
import { useUserStore } from '#/stores/useUserStore';
import { getWordCount } from './getWordCount';
import { linkFormOf, toDisplayUrls } from './socialLinks';
import { useProfileForm } from './useProfileForm';

jest.mock('#/net/userApi');

test.each([
  ["don't stop", 2],
  ['well-known', 1],
  ['hello 世界', 3],
  ['a--b', 2],
  ['naïve', 2],
  ['2024 привет', 0],
])('%p counts %i', (text, count) => expect(getWordCount(text)).toBe(count));

test.each([
  ['discord', '  ', true],
  ['discord', ' HTTPS://DISCORD.GG ', true],
  ['tiktok', 'https://vm.tiktok.com/a?b', true],
  ['youtube', 'http://m.youtube.co.uk#top', true],
  ['discord', 'discord.gg/a', false],
  ['instagram', 'https://m.instagram.com', false],
  ['twitter', 'https://x.community/a', false],
  ['twitter', 'https://x.com.evil.test', false],
  ['twitter', 'https://x.com:1@evil.test', false],
  ['twitter', 'https://xxcom', false],
])('%s takes %p: %p', (platform, text, isTaken) => expect(validateSocialUrl(platform, text)).toBe(isTaken));

test('stored links keep their places, and new ones follow', () => {
  const link = (platform: string, url: string, display_status = 1) => ({ platform, url, display_status });
  const stored = [link('kofi', 'k'), link('discord', 'd'), link('unheard-of', 'u'), link('tiktok', 't')];
  expect(linkFormOf(stored, {}).selected).toEqual(['discord', 'tiktok']);
  const form = linkFormOf(stored, { selected: ['youtube', 'wattpad', 'tiktok'], texts: { youtube: ' y' } });
  expect(toDisplayUrls(stored, form)).toEqual([
    link('kofi', 'k', 2),
    link('discord', '', 2),
    link('unheard-of', 'u'),
    link('tiktok', 't'),
    link('youtube', ' y'),
  ]);
});

test('a save changes only what was typed, and counts though the user can not be read after it', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const link = { platform: 'tiktok', url: 't', display_status: 1 };
  const hidden = { platform: 'kofi', url: 'k', display_status: 1 };
  jest
    .mocked(getUser)
    .mockRejectedValue(new Error('offline'))
    .mockRejectedValueOnce(new Error('offline'))
    .mockResolvedValueOnce({
      user_id: '1',
      nickname: 'Old',
      gender: 'male',
      bio: 'Newest',
      display_urls: [link, hidden],
    });
  useUserStore.setState({ userId: '1', nickname: 'Old', gender: 'male', bio: 'Old' });
  const onSaved = jest.fn();
  const { result } = renderHook(() => useProfileForm(onSaved));
  act(() => result.current.setNickname('Typed'));

  await act(() => Promise.all([result.current.handleSave(), result.current.handleSave()]));
  expect(jest.mocked(updateUserProfile).mock.calls).toEqual([
    [
      {
        avatar: '',
        nickname: 'Typed',
        gender: 'male',
        bio: 'Newest',
        display_urls: [link, { ...hidden, display_status: 2 }],
      },
    ],
  ]);
  expect(useUserStore.getState().nickname).toBe('Typed');
  expect(onSaved).toHaveBeenCalledTimes(1);
});

test('a bio of too many words is not taken, and says so until one is', () => {
  const { result } = renderHook(() => useProfileForm(() => {}));
  const type = (count: number) => {
    act(() => result.current.setBio('word '.repeat(count)));
    return [getWordCount(result.current.bio), result.current.bioProblem];
  };
  expect([200, 201, 199].map(type)).toEqual([
    [200, undefined],
    [200, 'Too Long'],
    [199, undefined],
  ]);
});

test('a stored bio that is too long can be made shorter, word by word', () => {
  useUserStore.setState({ bio: 'word '.repeat(250) });
  const { result } = renderHook(() => useProfileForm(() => {}));
  for (const count of [251, 249, 250]) act(() => result.current.setBio('word '.repeat(count)));
  expect(getWordCount(result.current.bio)).toBe(249);
});

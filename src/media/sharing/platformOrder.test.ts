import { keyValueStore } from '#/platform/storage/keyValueStore';
import { getStoredPlatformOrder, savePlatformOrder, sortPlatforms } from './platformOrder';
import { platformOptions } from './sharePlatforms';

const row = () =>
  sortPlatforms(
    platformOptions(() => {}),
    getStoredPlatformOrder(),
  ).map(({ name }) => name);

test('the platforms that were used last come first, also after an unreadable entry', () => {
  keyValueStore.set('share_platform_order', '{broken');
  expect(row()).toEqual(['Discord', 'Instagram', 'TikTok', 'X', 'Facebook']);
  for (const id of ['twitter', 'tiktok', 'copyLink', 'twitter']) savePlatformOrder(id);
  expect(getStoredPlatformOrder()).toEqual(['twitter', 'tiktok']);
  expect(row()).toEqual(['X', 'TikTok', 'Discord', 'Instagram', 'Facebook']);
});

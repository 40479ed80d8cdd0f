import { linking } from './linking';

const open = (path: string) => linking.getStateFromPath!(path, linking.config);

test.each([
  ['profile/daily-gem-entry?sourceType=push', { name: 'DailyGemEntry', params: { sourceType: 'push' } }],
  ['profile/user-balance', { name: 'UserBalance' }],
  [
    'chat/detail?characterId=7&isStory=false&nsfw=1',
    { name: 'ChatDetailPage', params: { characterId: '7', isStory: false, nsfw: '1' } },
  ],
  ['chat/letter?tab=Personal', { name: 'Notification', params: { tab: 'Personal' } }],
  ['create/profile-detail', { name: 'ProfileDetail' }],
])('the link %s opens its page alone', (path, page) => {
  const state = open(path);
  expect(state?.routes).toHaveLength(1);
  const route = state!.routes[0]!;
  expect(route.state?.routes[0] ?? route).toMatchObject(page);
});

test('a link that no page has opens nothing', () => {
  expect(open('nowhere')).toBeUndefined();
  expect(open('profile')).toBeUndefined();
  expect(open('chat/detail?isStory=true')).toBeUndefined();
});

test.each(['ChatDetailHtml', 'Interactive', 'MiniPhoneChat', 'VoiceCall'])(
  "%s reloads as its character's chat",
  (name) => {
    const routes = [{ name, params: { characterId: '7' } }];
    const address = linking.getPathFromState!({ routes: [{ name: 'ChatDetail', state: { routes } }] });
    expect(open(address)?.routes[0]?.state?.routes).toMatchObject([
      { name: 'ChatDetailPage', params: { characterId: '7' } },
    ]);
  },
);

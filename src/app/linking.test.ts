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
  expect(open('chat/detail?isStory=true')).toBeUndefined();
});

test('a browser that reloads the form of something stored starts at the tabs', () => {
  const form = (isEdit: string) =>
    linking.getPathFromState!({
      routes: [{ name: 'CreateStack', state: { routes: [{ name: 'ProfileDetail', params: { isEdit } }] } }],
    });
  expect(open(form(''))).toBeDefined();
  expect(open(form('1'))).toBeUndefined();
});

const someone = { characterId: '7' };

test.each<[string, string, object | undefined, string[]]>([
  ['SettingStack', 'Language', undefined, ['Settings', 'Language']],
  ['ProfileStack', 'UserProfile', { userId: '9' }, ['UserProfile']],
  // These would begin something anew.
  ['ChatDetail', 'ChatDetailHtml', someone, ['ChatDetailPage']],
  ['ChatDetail', 'Interactive', someone, ['ChatDetailPage']],
  ['ChatDetail', 'MiniPhoneChat', someone, ['ChatDetailPage']],
  ['ChatDetail', 'VoiceCall', someone, ['ChatDetailPage']],
])('in %s, a browser that reloads %s with %j opens %j', (stack, name, params, pages) => {
  const open = { routes: [{ name: stack, state: { routes: [{ name, params }] } }] };
  const address = linking.getPathFromState!(open);
  const reopened = linking.getStateFromPath!(address, linking.config)!.routes[0]!;
  expect(reopened.name).toBe(stack);
  expect(reopened.state!.routes.map((route) => route.name)).toEqual(pages);
  expect(reopened.state!.routes.at(-1)!.params).toEqual(params);
});

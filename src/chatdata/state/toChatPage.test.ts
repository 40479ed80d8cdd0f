import { useChatPersistStore } from '#/account/useChatPersistStore';
import { getChatPreloadCache } from './getChatPreloadCache';
import { toChatPage } from './toChatPage';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.runAllTimers());

type Rest = Parameters<typeof toChatPage> extends [unknown, string, ...infer Rest] ? Rest : never;

/** The screen that a chat opens in, and what it's given. */
function open(characterId: string, ...rest: Rest) {
  const navigate = jest.fn();
  toChatPage({ navigate }, characterId, ...rest);
  return navigate.mock.calls[0]?.[1];
}

test.each<[mode: 'normal' | 'interactive', screen: string, characterId: string, ...Rest]>([
  ['normal', 'ChatDetailPage', 'single'],
  ['interactive', 'Interactive', 'single'],
  ['interactive', 'ChatDetailPage', 'story'],
  ['interactive', 'ChatDetailPage', 'group', false, undefined, undefined, 2],
  ['interactive', 'ChatDetailHtml', 'page', true],
  ['normal', 'MiniPhoneChat', 'page', true, 'list', undefined, undefined, undefined, 'mini_phone'],
])('in the %s mode it opens %s for the %s', (mode, screen, characterId, ...rest) => {
  getChatPreloadCache('story').getState().setChatPreloadData({ characterId: 'story', isStory: true });
  useChatPersistStore.getState().setChatMode(mode);
  expect(open(characterId, ...rest)).toMatchObject({ screen, params: { characterId } });
  useChatPersistStore.getState().setChatMode('normal');
});

test('a second tap within half a second opens nothing', () => {
  expect(open('a')).toBeDefined();
  jest.advanceTimersByTime(499);
  expect(open('b')).toBeUndefined();
  jest.advanceTimersByTime(1);
  expect(open('b')).toBeDefined();
});

test('a chat opened from the chat list says so, unless the caller names the source', () => {
  expect(open('a', false, 'list').params.chatEnterSource).toBe('chat_list');
  jest.runAllTimers();
  expect(
    open('a', false, 'list', undefined, undefined, undefined, undefined, 'home').params.chatEnterSource,
  ).toBe('home');
});

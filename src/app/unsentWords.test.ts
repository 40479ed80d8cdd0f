import type { PendingRichtextMessage } from '#/chatdata/richtextTypes';
import { keyValueStore } from '#/platform/storage/keyValueStore';

/** The app as it is after a start, with the three kinds of chat. */
function start() {
  jest.resetModules();
  const { buildPendingMessage } =
    require('#/chat/core/buildPendingMessage') as typeof import('#/chat/core/buildPendingMessage');
  const { getMsgCache } =
    require('#/chatdata/state/getMsgCache') as typeof import('#/chatdata/state/getMsgCache');
  const { getChatPreloadCache } =
    require('#/chatdata/state/getChatPreloadCache') as typeof import('#/chatdata/state/getChatPreloadCache');
  const { getMiniPhoneRetryCache, setMiniPhoneRetryCache } =
    require('#/interactive/miniPhone/retryCache') as typeof import('#/interactive/miniPhone/retryCache');
  const { richtextConversationOf } =
    require('#/chat/richtext/conversation/richtextConversationOf') as typeof import('#/chat/richtext/conversation/richtextConversationOf');
  const { holdChat } =
    require('#/chatdata/state/createChatCache') as typeof import('#/chatdata/state/createChatCache');
  const { useUserStore } = require('#/stores/useUserStore') as typeof import('#/stores/useUserStore');
  const { forgetOwner } = require('#/stores/userData') as typeof import('#/stores/userData');
  return {
    forgetOwner,
    setUser: useUserStore.getState().setUser,
    /** In chats that are open from then on. */
    write() {
      for (const chatKey of ['1', '2']) holdChat(chatKey);
      getMsgCache('1')
        .getState()
        .addOrUpdateMessages([buildPendingMessage('1', 'user', 'character', 'plain')]);
      const inHtml = { id: 'a', content: 'html', status: 'pending' } as PendingRichtextMessage;
      richtextConversationOf('2');
      getChatPreloadCache('2').getState().addPendingChat(inHtml);
      setMiniPhoneRetryCache('3', 'c', [{ sender_type: 'user', content: 'phone', localStatus: 'failed' }]);
    },
    read: () => [
      ...Object.values(getMsgCache('1').getState().messages).map(({ content }) => content),
      ...getChatPreloadCache('2')
        .getState()
        .pendingChatList.map(({ content, status }) => `${content} ${status}`),
      ...getMiniPhoneRetryCache('3', 'c').map(({ content }) => content),
    ],
  };
}

const all = ['plain', 'html failed', 'phone'];

beforeEach(() => keyValueStore.clear());

test('what was not sent waits for its user through a restart and the end of their session', async () => {
  const first = start();
  first.setUser({ user_id: '7' });
  first.write();
  first.setUser(null);
  await null;
  first.setUser({ user_id: '7' });
  expect(first.read()).toEqual(all);

  const second = start();
  expect(second.read()).toEqual(all);
  second.setUser(null);
  expect(start().read()).toEqual(all);
  second.setUser({ user_id: '7' });
  expect(second.read()).toEqual(all);
});

test.each<[string, (app: ReturnType<typeof start>) => void]>([
  ['over the other one', () => {}],
  ['after the end of their session', ({ setUser }) => setUser(null)],
  [
    'after they have signed out',
    ({ setUser, forgetOwner }) => {
      setUser(null);
      forgetOwner();
    },
  ],
])('nobody else gets it who signs in %s', async (_, leave) => {
  const app = start();
  app.setUser({ user_id: '7' });
  app.write();
  leave(app);
  await null;
  // A page behind the login screen may draw the chats again.
  app.read();
  app.setUser({ user_id: '8' });
  await null;
  expect(app.read()).toEqual([]);
  app.setUser({ user_id: '7' });
  expect(app.read()).toEqual([]);
});

test('whoever signs out leaves no words on the device, whatever was opened since the start', () => {
  const first = start();
  first.setUser({ user_id: '7' });
  first.write();
  jest.resetModules();
  require('./keptForUser');
  (require('#/stores/userData') as typeof import('#/stores/userData')).forgetOwner();
  const kept = keyValueStore.getAllKeys().map((key) => keyValueStore.getString(key));
  expect(kept.join()).not.toMatch(/plain|html|phone/);
});

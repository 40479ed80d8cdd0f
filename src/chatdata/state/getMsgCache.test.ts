import { buildPendingMessage } from '#/chat/core/buildPendingMessage';
import { useUserStore } from '#/stores/useUserStore';
import { holdChat } from './createChatCache';
import { getMsgCache } from './getMsgCache';
import { unsentLru } from './unsentMessages';

const greeting = { sequence: 1, content: 'Hi', sender_type: 'character', content_type: 'text' };

function newChat(key: string) {
  const store = getMsgCache(key);
  store.getState().addOrUpdateMessages([greeting]);
  return store;
}

test('a picture that is being made settles, fails or goes in its row', () => {
  const { getState } = newChat('media');
  const { addPendingMediaMessage, setMediaMessageSuccess, setMediaMessageFailed } = getState();
  const row = () => getState().messages['1-append-image'];

  const one = addPendingMediaMessage('image')!;
  const two = addPendingMediaMessage('image')!;
  expect(one.messageId).toBe('1-append-image');
  expect(row()).toMatchObject({ status: 'pending', mediaItems: [{ loading: true }, { loading: true }] });

  setMediaMessageSuccess(one.messageId, one.taskId, { sequence: 2, url: 'a', material_id: 'm' });
  setMediaMessageFailed(two.messageId, two.taskId);
  expect(row()).toMatchObject({ status: 'success', content: 'a', mediaItems: [{ url: 'a' }] });

  getState().removeMediaByMaterialId('m');
  expect(getState().messageIds).toEqual(['1', '0']);
  const three = addPendingMediaMessage('image')!;
  setMediaMessageFailed(three.messageId, three.taskId);
  expect(row()).toMatchObject({ status: 'failed', mediaItems: [] });
});

test('a picture that the history brought before its task ended stands once', () => {
  const { getState } = newChat('twin');
  const { messageId, taskId } = getState().addPendingMediaMessage('image')!;
  const item = { sequence: 2, url: 'a', material_id: 'm' };
  getState().addOrUpdateMessages([
    { id: messageId, content: 'a', content_type: 'image', mediaItems: [item] },
  ]);
  getState().setMediaMessageSuccess(messageId, taskId, item);
  expect(getState().messages[messageId]?.mediaItems).toEqual([item]);
});

test('instant photos wait until the service names others or they are given up', () => {
  const { getState } = newChat('photos');
  const { addPolaroidPendingMediaMessage, removeStalePolaroidPendingMediaMessages } = getState();
  addPolaroidPendingMediaMessage();
  removeStalePolaroidPendingMediaMessages([]);
  expect(getState().messageIds).toHaveLength(3);
  removeStalePolaroidPendingMediaMessages([7]);
  expect(getState().messageIds).toHaveLength(2);
  addPolaroidPendingMediaMessage();
  removeStalePolaroidPendingMediaMessages([], { clearAllWhenEmpty: true });
  expect(getState().messageIds).toHaveLength(2);
});

test('chats are kept for an hour, ten of them, and on screen for as long as they are', () => {
  jest.useFakeTimers();
  const open = newChat('open');
  const letGo = holdChat('open');
  const old = newChat('old');
  jest.advanceTimersByTime(3_600_000);
  expect(getMsgCache('open')).toBe(open);
  expect(getMsgCache('old')).not.toBe(old);

  const first = getMsgCache('first');
  for (let other = 0; other < 10; other += 1) getMsgCache(`other ${other}`);
  expect(getMsgCache('first')).not.toBe(first);
  expect(getMsgCache('open')).toBe(open);
  letGo();
  jest.useRealTimers();
});

test('a message that was not sent outlives its chat, until it is sent or its user goes', () => {
  useUserStore.getState().setUserId('1');
  const openOthers = () => {
    for (let other = 0; other < 10; other += 1) getMsgCache(`other ${other}`);
  };
  const text = buildPendingMessage('unsent', 'user', 'character', 'Hello');
  getMsgCache('unsent').getState().addOrUpdateMessages([greeting, text]);
  openOthers();
  expect(Object.keys(getMsgCache('unsent').getState().messages)).toEqual([text.id]);

  getMsgCache('unsent').getState().deleteMessages([text.id]);
  openOthers();
  expect(getMsgCache('unsent').getState().messageIds).toEqual([]);

  getMsgCache('unsent').getState().addOrUpdateMessages([text]);
  // The same chat may be open in another tab of the browser, with a message of its own.
  const other = { ...text, id: 'other' };
  unsentLru.setItem('unsent', [text, other]);
  getMsgCache('unsent').getState().deleteMessages([text.id]);
  openOthers();
  expect(getMsgCache('unsent').getState().messageIds).toEqual(['other']);

  openOthers();
  useUserStore.getState().setUserId('2');
  expect(getMsgCache('unsent').getState().messageIds).toEqual([]);
});

test('another user sees nothing of a chat, not even on a screen that was left open', () => {
  useUserStore.getState().setUserId('1');
  const { getState } = newChat('7');
  useUserStore.getState().setUserId('2');
  expect(getState().messageIds).toEqual([]);
});

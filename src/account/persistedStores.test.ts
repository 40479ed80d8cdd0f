import { keyValueStore } from '#/platform/storage/keyValueStore';
import type { secureStore } from '#/platform/storage/secureStore';

/** Every test starts the app anew on what the device holds. */
beforeEach(() => {
  jest.resetModules();
  keyValueStore.clear();
});

const stored = (key: string) => JSON.parse(keyValueStore.getString(key)!);
const put = (key: string, state: object) => keyValueStore.set(key, JSON.stringify({ state, version: 0 }));

describe('chat preferences', () => {
  const load = () =>
    (require('./useChatPersistStore') as typeof import('./useChatPersistStore')).useChatPersistStore;

  test('older ones are taken over from the record of the auth store', () => {
    put('auth-storage', { pushToken: 'p', chatFontSize: 'Large' });
    const store = load();
    expect(store.getState()).toMatchObject({ chatFontSize: 'Large', chatMode: 'normal' });
    expect(store.getState()).not.toHaveProperty('pushToken');
    expect(keyValueStore.getString('chat-persist-storage')).toBe(keyValueStore.getString('auth-storage'));

    store.getState().setChatBubbleColor('red');
    expect(stored('chat-persist-storage')).toMatchObject({
      state: { chatFontSize: 'Large', chatBubbleColor: 'red' },
      version: 0,
    });
  });

  test('the next user finds the look of the chats as it was, but not their mode', () => {
    const store = load();
    store.setState({ chatMode: 'interactive' as never, chatFontSize: 'Large' });
    require('#/stores/userData').forgetOwner();
    expect(store.getState()).toMatchObject({ chatMode: 'normal', chatFontSize: 'Large' });
  });

  test.each([
    ['a record without chat preferences', JSON.stringify({ state: { pushToken: 'p' } }), 0],
    ['a damaged record', '{', 1],
  ])('%s is left alone', (_case, record, warnings) => {
    const warn = jest.spyOn(console, 'warn').mockReset().mockImplementation();
    keyValueStore.set('auth-storage', record);
    expect(load().getState().chatFontSize).toBe('Small');
    expect(keyValueStore.getString('chat-persist-storage')).toBeUndefined();
    expect(warn).toHaveBeenCalledTimes(warnings);
  });
});

test('the configuration drops damaged tags when it is read', () => {
  const elf = { id: '1', tag: 'Elf' };
  put('config-persist-storage', {
    tags: [elf, { id: [2], tag: 'Orc' }, null],
    tagMap: { 2: 'Orc' },
    clickedTagsWithBadge: 'Elf',
    storyTempertaure: 0.7,
  });
  const { useConfigPersistStore } = require('./useConfigPersistStore');
  expect(useConfigPersistStore.getState()).toMatchObject({
    tags: [elf],
    tagMap: { 1: 'Elf' },
    clickedTagsWithBadge: [],
    storyTempertaure: 0.7,
    chatPageType: 'grid',
  });
});

test('a number that came as text, and a text that came as number, are taken as what they mean', () => {
  put('config-persist-storage', { modelList: [{ text_model_id: 11, view_level: '2', temperature: '' }] });
  const { useConfigPersistStore } = require('./useConfigPersistStore');
  expect(useConfigPersistStore.getState().modelList).toEqual([{ text_model_id: '11', view_level: 2 }]);
});

test('the id of an older user record becomes text', () => {
  put('user-storage', { userId: 1767225600000000000, nickname: 'Ada' });
  const { useUserStore } = require('#/stores/useUserStore');
  expect(useUserStore.getState()).toMatchObject({ userId: '1767225600000000000', nickname: 'Ada' });
});

test('an early answer to the rating prompt keeps what secure storage holds', async () => {
  const record = { lastShowRatingModalTime: 5, lastRatingAction: 'good', hasShownPromoRating: true };
  const store = (require('#/platform/storage/secureStore') as { secureStore: typeof secureStore })
    .secureStore;
  await store.set('rating-storage', JSON.stringify({ state: record, version: 0 }));
  const { useRatingStore, ratingStoreRead } =
    require('./useRatingStore') as typeof import('./useRatingStore');
  useRatingStore.getState().setLastRatingAction('close');
  await ratingStoreRead;
  await Promise.resolve();
  expect(useRatingStore.getState()).toMatchObject({ ...record, lastRatingAction: 'close' });
  expect(JSON.parse((await store.get('rating-storage'))!)).toEqual({
    state: { ...record, lastRatingAction: 'close' },
    version: 0,
  });
});

import type { StoreApi } from 'zustand/vanilla';
import { useChatPersistStore } from '#/account/useChatPersistStore';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { useGuideStatusStore } from '#/account/useGuideStatusStore';
import { toChattedItems } from '#/chatdata/chatApi';
import { isRecord } from '#/lib/shapes';
import { tagRecord, toForYouEntries } from '#/net/records';
import { keyValueStore } from '#/platform/storage/keyValueStore';
import { useAuthStore } from '#/stores/useAuthStore';
import { useUserStore } from '#/stores/useUserStore';
import { useSubscribeState } from '#/wallet/useSubscribeState';

const isFunction = (value: unknown) => typeof value === 'function';

const KINDS = [7, 'odd', true, null, {}, ['odd'], [7], [null]];

const isOfKind = (value: unknown, example: unknown): boolean =>
  Array.isArray(example)
    ? Array.isArray(value)
    : typeof value === typeof example && isRecord(value) === isRecord(example);

/** Copies of a value, each with one part, however deep, replaced by another kind. */
function spoil(value: unknown): { part: string; odd: unknown }[] {
  const own = KINDS.filter((kind) => !isOfKind(kind, value) || Array.isArray(value)).map((odd) => ({
    part: JSON.stringify(odd),
    odd,
  }));
  if (typeof value !== 'object' || !value) return own;
  const inner = Object.entries(value).flatMap(([field, held]) =>
    spoil(held).map(({ part, odd }) => ({
      part: `${field}: ${part}`,
      odd: Object.assign(Array.isArray(value) ? [...value] : { ...value }, { [field]: odd }),
    })),
  );
  return [...own, ...inner];
}

/** Whether all of a value is absent or of the kind that the example has there. */
function fits(value: unknown, example: unknown): boolean {
  if (value == null) return true;
  if (!isOfKind(value, example)) return false;
  if (Array.isArray(example))
    return (value as unknown[]).every((entry) => entry != null && fits(entry, example[0]));
  if (!isRecord(example)) return true;
  return Object.entries(example).every(([field, held]) => fits((value as typeof example)[field], held));
}

const expectSound = (read: (kept: unknown) => unknown, kept: object) => {
  expect(read(kept)).toMatchObject(kept);
  const misread = spoil(kept).filter(({ odd }) => !fits(read(odd), kept));
  expect(misread.map(({ part }) => part)).toEqual([]);
};

type Kept = StoreApi<object> & {
  persist: {
    rehydrate: () => unknown;
    getOptions: () => { name?: string; partialize?: (state: object) => object };
  };
};

const model = { text_model_id: '1', name: 'Nova', cost_gem_amount: 4, temperature_range: [0.5, 1.5] };

/** The stores, and what they hold beside the fields that say something from the first. */
test.each<[string, unknown, object]>([
  [
    'user',
    useUserStore,
    {
      ...{ userId: '1', nickname: 'Ada', gender: 'female', email: 'ada@wexly.test', avatar: 'key' },
      ...{ avatarUrl: '/ada.png', createdAt: 1, blur: true, nsfw: true, textModelId: '1', age: 30 },
      ...{ languageCode: 'en', bio: 'Hi', onboardingStatus: 'completed', defaultInputMode: 'text' },
      ...{ displayUrl: [{ platform: 'web', url: '/', display_status: 1 }], hasEverChatted: true },
    },
  ],
  [
    'configuration',
    useConfigPersistStore,
    {
      ...{ modelList: [model], storyModelList: [model], tags: [{ id: '1', tag: 'Elf', isNew: true }] },
      ...{ supportedLanguages: [{ language_code: 'en', display: 'English' }], clickedTagsWithBadge: ['Elf'] },
    },
  ],
  ['chat preferences', useChatPersistStore, {}],
  ['guides', useGuideStatusStore, {}],
  ['session', useAuthStore, {}],
  ['balances', useSubscribeState, {}],
])('whatever part of the kept %s is of another kind, a start takes none of it', (_title, store, filled) => {
  const { persist, setState, getInitialState, getState } = store as Kept;
  const { name, partialize } = persist.getOptions();
  const said = Object.entries(partialize!(getInitialState())).filter(
    ([, value]) => value != null && !isFunction(value),
  );
  expectSound(
    (state) => {
      setState(getInitialState(), true);
      keyValueStore.set(name!, JSON.stringify({ state, version: 0 }));
      persist.rehydrate();
      return getState();
    },
    { ...Object.fromEntries(said), ...filled },
  );
});

const work = {
  ...{ nsfw: true, is_translated: true, lang: 'en', image_url: '/a.png', face_url: '/a.png' },
  ...{ animated_image_url: '/a.gif', img_primary_color: '#fff', tag_ids: ['1'], creator_id: '9' },
};
const shown = { ...work, tags: [tagRecord] };
const character = { ...shown, character_id: '1', nickname: 'Ada', greeting: 'Hi', character_type: 2 };
const around = { creator: { user_id: '9', nickname: 'Eve' }, stats: { total_messages: 12 } };
const chat = { item_id: '1', item_type: 'character', item_name: 'Ada', last_message_content: 'Good night' };

test('nor does it of the kept feed and chats', () => {
  const toFeed = (kept: unknown) => toForYouEntries(kept as []);
  expectSound(toFeed, [{ type: 'character', data: { character, ...around } }]);
  expectSound(toFeed, [
    { type: 'story', data: { ...shown, story_id: '2', title: 'Tide', summary: 'Far out' } },
  ]);
  expectSound(
    (kept) => toChattedItems(kept as []),
    [{ ...work, ...chat, latest_time: 5, message_num: 3, is_pinned: true }],
  );
});

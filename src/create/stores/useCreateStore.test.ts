import { openCharacterEditor } from '#/create/openEditor';
import type { OwnCharacter } from '#/create/types';
import { useUserStore } from '#/stores/useUserStore';
import { watchFilling, whileSaving } from './formStores';
import { getCreateStore } from './useCreateStore';
import { getStoryStore } from './useStoryStore';

const stored: OwnCharacter = {
  character_id: 'c1',
  nickname: 'Ada',
  image: 'key',
  image_url: 'https://media.test/key',
  face_url: 'https://media.test/face',
  is_public: false,
};

test('each edit flag and scene has a store of its own', () => {
  expect(getCreateStore(false)).toBe(getCreateStore(false, 'character_image'));
  expect(getCreateStore(true, 'profile')).not.toBe(getCreateStore(false, 'profile'));
});

test.each([
  [
    { character_type: 3, content_type: 0 },
    { character_type: 1, contentType: 1, isPublic: 'false' },
  ],
  [{ character_type: 2 }, { character_type: 2, voiceId: '', voices: [], voiceSpeed: 0.8, voicePitch: 1 }],
  [
    { voice_param: { voice_id: 'v', speed: 2, pitch: 1 }, dialog_style: [{ role: 'all', message: 'Hi' }] },
    { voices: [{ id: 'v', weight: 100 }], voiceSpeed: 2, exampleDialogues: 'Hi', avatarImageKey: 'key' },
  ],
])('a stored character with %j fills the form', (record, form) => {
  const store = getCreateStore(true, 'profile');
  store.getState().setPlotFileKey('of the character before');
  const isSame = watchFilling(store);
  store.getState().initCharStateUpdate({ ...stored, ...record });
  expect(store.getState()).toMatchObject({ ...form, isEdit: true, plot_file_key: '' });
  expect(isSame()).toBe(false);
});

test('after a failed save its words are there once more', async () => {
  const open = () => openCharacterEditor({ navigate: jest.fn() }, stored);
  open();
  const store = getCreateStore(true, 'profile');
  store.getState().setName('New');
  await whileSaving(store, () => Promise.reject(new Error('No'))).catch(() => {});
  open();
  expect(store.getState().name).toBe('New');
  open();
  expect(store.getState().name).toBe('Ada');
});

test('the forms go with their user', () => {
  useUserStore.setState({ userId: 'one' });
  getCreateStore(false).getState().setName('Secret');
  getStoryStore(false).getState().setOpeningRemarks('Secret');
  useUserStore.setState({ userId: 'other' });
  expect(getCreateStore(false).getState().name).toBe('');
  expect(getStoryStore(false).getState().opening_remarks).toBe('');
});

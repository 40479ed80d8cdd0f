import { renderHook } from '@testing-library/react';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { authPost } from '#/net/authClient';
import { MemoryLengthMode } from '#/stores/chatModes';
import { useUserStore } from '#/stores/useUserStore';
import { loadConfigSettings } from './fetchConfigSettings';
import type { ChatSettingChoice, ChatSettingRecord } from './types';
import { useChatSetting } from './useChatSetting';

jest.mock('#/net/authClient');
jest.mock('#/net/publicClient');
const { GLOBAL, CHARACTER } = MemoryLengthMode;

/** The settings as the service has them. */
let stored: Partial<ChatSettingRecord>;

const save = (change: Partial<ChatSettingChoice>, isStory = false) =>
  renderHook(() => useChatSetting('7', isStory)).result.current.saveSetting(change);

beforeEach(() => {
  useUserStore.setState({ userId: '1' });
  getChatPreloadCache('7').setState({ characterType: 1 });
  stored = {
    text_model_id: 'nova',
    temperature: 0.9,
    conversation_style: 3,
    message_length: 200,
    auto_msg_length: true,
    context_length: 16,
  };
  jest.mocked(authPost).mockImplementation(async (path, body) => {
    if (path.endsWith('/get')) return { ...stored } as never;
    // The answer takes its time.
    await new Promise((resolve) => setTimeout(resolve));
    stored = body as typeof stored;
    return null;
  });
});

test.each([
  ['the length for all', 1, GLOBAL, 8, [16, GLOBAL]],
  ['its own length', 1, CHARACTER, 8, [8, CHARACTER]],
  ['no length of its own yet', 1, CHARACTER, 0, [16, CHARACTER]],
  ['several roles, as their own', 2, GLOBAL, 0, [16, CHARACTER]],
])('a save keeps the memory: %s', async (_case, characterType, mode, own, [length, savedMode]) => {
  getChatPreloadCache('7').setState({ characterType });
  stored = { ...stored, context_length_mode: mode, character_context_length: own };
  await save({ temperature: 0, conversation_style: 0, auto_msg_length: false });
  expect(stored).toEqual({
    character_id: '7',
    text_model_id: 'nova',
    context_length: length,
    context_length_mode: savedMode,
    temperature: 0.9,
    conversation_style: 0,
    message_length: 200,
    auto_msg_length: false,
  });
});

test.each([
  ['for all', GLOBAL, { globalContextLength: 32, characterContextLengthMap: { 7: 8 } }],
  ['its own', CHARACTER, { globalContextLength: 16, characterContextLengthMap: { 7: 32 } }],
])('what was saved shows at once: a memory %s', async (_case, context_length_mode, shown) => {
  stored.character_context_length = 8;
  await save({ context_length: 32, context_length_mode, temperature: 1.2 });
  expect(useConfigPersistStore.getState()).toMatchObject({
    ...shown,
    settingsCharacterId: '7',
    memoryLengthMode: context_length_mode,
    temperature: 1.2,
  });
});

test('a save that ends when another chat is open leaves the settings of that one on screen', async () => {
  stored.reply_length_benefits = { min_len: 50, max_len: 500 };
  const saving = save({ temperature: 1.2 });
  await loadConfigSettings('8', false);
  await saving;
  expect(useConfigPersistStore.getState()).toMatchObject({ settingsCharacterId: '8', temperature: 0.9 });
});

test('of two saves neither undoes the other', async () => {
  await Promise.all([save({ conversation_style: 2 }), save({ temperature: 1.2 })]);
  expect(stored).toMatchObject({ conversation_style: 2, temperature: 1.2 });
});

test('a story has fewer settings', async () => {
  await save({ temperature: 1.2, message_length: 5 }, true);
  expect(stored).toEqual({ story_id: '7', text_model_id: 'nova', temperature: 1.2, context_length: 16 });
});

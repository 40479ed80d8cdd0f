import { renderHook } from '@testing-library/react';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { authPost } from '#/net/authClient';
import { MemoryLengthMode } from '#/stores/chatModes';
import { useUserStore } from '#/stores/useUserStore';
import { fetchConfigSettings } from './fetchConfigSettings';
import type { ChatSettingChoice } from './types';
import { useChatSetting } from './useChatSetting';

jest.mock('#/net/authClient');
jest.mock('#/net/publicClient');
const post = jest.mocked(authPost);
const { GLOBAL, CHARACTER } = MemoryLengthMode;

const save = (id: string, change: Partial<ChatSettingChoice>, isStory = false) =>
  renderHook(() => useChatSetting(id, isStory)).result.current.saveSetting(change);
const saved = () => post.mock.calls.find(([path]) => path.endsWith('/save'))?.[1];

beforeEach(() => {
  post.mockReset();
  useUserStore.setState({ userId: '1' });
  useConfigPersistStore.setState({
    settingsCharacterId: '7',
    modelId: 'nova',
    temperature: 0.9,
    conversationStyle: 3,
    globalContextLength: 16,
  });
});

test.each([
  ['the length for all', 1, GLOBAL, 8, [16, GLOBAL]],
  ['its own length', 1, CHARACTER, 8, [8, CHARACTER]],
  ['several roles, as their own', 2, GLOBAL, 0, [16, CHARACTER]],
])('a save keeps the memory: %s', async (_case, characterType, memoryLengthMode, own, [length, mode]) => {
  getChatPreloadCache('7').setState({ characterType });
  useConfigPersistStore.setState({ memoryLengthMode, characterContextLengthMap: { 7: own } });
  await save('7', { temperature: 0, conversation_style: 0, auto_msg_length: false });
  expect(saved()).toMatchObject({
    context_length: length,
    context_length_mode: mode,
    temperature: 0.9,
    conversation_style: 0,
    auto_msg_length: false,
  });
});

test('a load that began before a save does not bring back what was', async () => {
  let answer = (_: object) => {};
  post.mockImplementation(async (path) =>
    path === '/chat_setting/get' ? new Promise((resolve) => (answer = resolve)) : {},
  );
  const load = fetchConfigSettings('7', false);
  await save('7', { temperature: 1.2 });
  answer({ temperature: 0.5, context_length: 16, reply_length_benefits: {} });
  await load;
  expect(useConfigPersistStore.getState().temperature).toBe(0.9);
});

test("another chat's model never comes along", async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  useConfigPersistStore.setState({ settingsStoryId: '8', storyModelId: 'nova' });
  post.mockRejectedValue(new Error('Offline'));
  await expect(save('9', { temperature: 1.2 }, true)).rejects.toThrow();
  expect(saved()).toBeUndefined();

  post.mockResolvedValue({ text_model_id: 'vast', context_length: 32, temperature: 1 });
  await save('9', { temperature: 1.2, message_length: 5 }, true);
  expect(saved()).toEqual({ story_id: '9', text_model_id: 'vast', temperature: 1.2, context_length: 32 });
});

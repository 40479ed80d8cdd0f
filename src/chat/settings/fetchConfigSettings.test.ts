import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { getChatMediaSetting, saveChatMediaSetting } from '#/chatdata/chatMediaApi';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { i18nKey } from '#/i18n/i18nKey';
import { MemoryLengthMode } from '#/stores/chatModes';
import { useUserStore } from '#/stores/useUserStore';
import { getChatSetting, getDefaultChatModelID } from './chatSettingApi';
import { fetchConfigSettings } from './fetchConfigSettings';
import { saveMediaSwitches } from './mediaSwitches';
import type { ChatSettingRecord } from './types';

jest.mock('./chatSettingApi');
jest.mock('#/chatdata/chatMediaApi');
const getSetting = jest.mocked(getChatSetting);

const K = 1024;
const setting = (fields: Partial<ChatSettingRecord> = {}): ChatSettingRecord => ({
  chat_models: [
    { text_model_id: '1', name: 'Nova', max_position_embeddings: 128 * K },
    { text_model_id: '2', name: 'Vast', max_position_embeddings: 2000 * K },
  ],
  text_model_id: '1',
  context_length: 32 * K,
  temperature: 1,
  message_length: 200,
  auto_msg_length: false,
  conversation_style: 3,
  reply_length_benefits: { min_len: 50, max_len: 400 },
  ...fields,
});
const config = () => useConfigPersistStore.getState();

beforeEach(() => {
  useUserStore.setState({ userId: '1' });
  useConfigPersistStore.setState(useConfigPersistStore.getInitialState());
  jest.mocked(getDefaultChatModelID).mockResolvedValue('2');
  jest.mocked(getChatMediaSetting).mockResolvedValue({
    auto_gen_image: true,
    auto_gen_video: null,
    auto_gen_audio: false,
  });
  getSetting.mockReset().mockResolvedValue(setting());
});

test.each<[string, Partial<ChatSettingRecord>, string, number]>([
  ['the length for all characters', {}, 'Nova-32K', 0],
  [
    'a character without a length of its own',
    { context_length_mode: MemoryLengthMode.CHARACTER },
    'Nova-32K',
    0,
  ],
  [
    "the character's own length",
    { context_length_mode: MemoryLengthMode.CHARACTER, character_context_length: 8 * K },
    'Nova-8K',
    8 * K,
  ],
  ['no more than the model can use', { context_length: 500 * K }, 'Nova-128K', 0],
  ['the default model, at most 1M', { text_model_id: '', context_length: 1024 * K }, 'Vast-1M', 0],
  ['no label without a model', { text_model_id: '9' }, '', 0],
])('%s', async (_case, fields, label, ofCharacter) => {
  getSetting.mockResolvedValue(setting(fields));
  await fetchConfigSettings('7', false);
  expect(config()).toMatchObject({
    chatModelName: label,
    characterContextLengthMap: { 7: ofCharacter },
    autoGenImage: true,
    autoGenVideo: false,
  });
});

test('a character of several roles always has a memory of its own', async () => {
  getChatPreloadCache('8').setState({ characterType: 2 });
  getSetting.mockResolvedValue(setting({ context_length: 16 * K }));
  await fetchConfigSettings('8', false);
  expect(config()).toMatchObject({
    characterContextLengthMap: { 8: 16 * K },
    globalContextLength: 0,
    chatModelName: 'Nova-16K',
  });
});

test('the chat opened last keeps its settings when an older answer comes late', async () => {
  const answers: Record<string, (value: ChatSettingRecord) => void> = {};
  getSetting.mockImplementation(
    ({ character_id }) =>
      new Promise((resolve) => {
        answers[character_id] = resolve;
      }),
  );
  const [one, two] = ['1', '2', '2'].map((id) => fetchConfigSettings(id, false));
  await new Promise(process.nextTick);
  expect(getSetting).toHaveBeenCalledTimes(2);
  answers['2']!(setting({ text_model_id: '2', character_context_length: 2 }));
  await two;
  answers['1']!(setting({ character_context_length: 1 }));
  await one;
  expect(config()).toMatchObject({ modelId: '2', characterContextLengthMap: { 1: 1, 2: 2 } });
});

test('a switch that is moved during a load stays where it was put', async () => {
  jest.mocked(saveChatMediaSetting).mockImplementation(async (switches) => {
    const stored = { auto_gen_image: true, auto_gen_video: null, auto_gen_audio: false, ...switches };
    jest.mocked(getChatMediaSetting).mockResolvedValue(stored);
  });
  getSetting.mockImplementation(async () => {
    await saveMediaSwitches({ autoGenImage: false, autoGenVideo: true }, i18nKey('Failed to update setting'));
    return setting();
  });
  await fetchConfigSettings('7', false);
  expect(config()).toMatchObject({ modelId: '1', autoGenImage: false, autoGenVideo: true });
});

test('a failure changes nothing, and without a user nothing is asked', async () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  getSetting.mockResolvedValue(setting({ reply_length_benefits: undefined }));
  const before = config();
  await expect(fetchConfigSettings('7', false)).resolves.toBeUndefined();
  expect(warn).toHaveBeenCalledTimes(1);
  // The switches for media come by themselves.
  expect(config()).toEqual({ ...before, autoGenImage: true });

  useUserStore.setState({ userId: null });
  await fetchConfigSettings('7', false);
  expect(getSetting).toHaveBeenCalledTimes(1);
});

test("another user does not inherit a chat's settings", async () => {
  await fetchConfigSettings('7', false);
  useUserStore.getState().setUser({ user_id: '2' });
  expect(config()).toMatchObject({ modelId: '', characterContextLengthMap: {} });
});

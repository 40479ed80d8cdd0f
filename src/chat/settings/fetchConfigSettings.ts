import { type ConfigState, useConfigPersistStore } from '#/account/useConfigPersistStore';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { runShared } from '#/lib/runShared';
import { isMulti } from '#/net/characterKinds';
import { readInTurn } from '#/net/inTurn';
import { MemoryLengthMode } from '#/stores/chatModes';
import { requireSameUser, useUserStore } from '#/stores/useUserStore';
import { getChatSetting, getDefaultChatModelID, getStoryChatSetting } from './chatSettingApi';
import { fetchMediaSwitches } from './mediaSwitches';
import { modelLabel } from './model/modelLabel';
import type { ChatSettingRecord, StoryChatSettingRecord } from './types';

/** The chat that was asked for last, of each kind: the store holds the settings of one character and one story. */
const latest = { chat: '', story: '' };

/** Turns the store to the chat on screen. Gives the name under which its settings are saved, and read. */
export function turnToChat(id: string, isStory: boolean): string {
  const kind = isStory ? 'story' : 'chat';
  latest[kind] = id;
  return `${kind} settings ${id}`;
}

/** Whether the store's copy is this chat's: after a slow or failed load it is another's, or none at all. */
export const holdsSettingsOf = (config: ConfigState, id: string, isStory: boolean): boolean =>
  (isStory ? config.settingsStoryId : config.settingsCharacterId) === id;

/** As `loadConfigSettings`, for those who can do without. */
export const fetchConfigSettings = (id: string, isStory: boolean): Promise<void> =>
  loadConfigSettings(id, isStory).catch((error) => console.warn('Silent setting update failed:', error));

/** Brings the settings of a chat into the configuration store; on a failure, what was there stays. */
export async function loadConfigSettings(id: string, isStory: boolean): Promise<void> {
  const { userId } = useUserStore.getState();
  if (!userId) return;
  const turn = turnToChat(id, isStory);
  await runShared(`${userId} ${turn}`, () =>
    Promise.all([fetchMediaSwitches(), (isStory ? refreshStory : refreshCharacter)(id, turn)]),
  );
}

const refreshStory = async (id: string, turn: string) =>
  showStorySetting(id, await readInTurn(turn, () => loadStorySetting(id)));

async function refreshCharacter(id: string, turn: string): Promise<void> {
  const setting = await readInTurn(turn, () => loadCharacterSetting(id));
  if (!setting.reply_length_benefits) throw new Error('Incomplete chat setting');
  showCharacterSetting(id, setting);
}

/** As the service has it now. One of a chat that was left must not replace that of the chat on screen. */
export function showStorySetting(id: string, setting: StoryChatSettingRecord): void {
  if (latest.story !== id) return;
  const model = chosenModel(setting);
  useConfigPersistStore.getState().applyConfigSettings({
    ...(setting.chat_models && { storyModelList: setting.chat_models }),
    settingsStoryId: id,
    storyModelId: setting.text_model_id,
    storyContextLength: setting.context_length,
    storyTempertaure: setting.temperature,
    storyTemperatureRange: model?.temperature_range ?? [0.5, 1.5],
    storyChatModelName: modelLabel(model, setting.context_length),
  });
}

/** As `showStorySetting`; the memory of every character is kept. */
export function showCharacterSetting(id: string, setting: ChatSettingRecord): void {
  const { reply_length_benefits: lengths } = setting;
  const memory = memoryOf(id, setting);
  const { applyConfigSettings, setCharacterContextLength } = useConfigPersistStore.getState();
  setCharacterContextLength(id, memory.ofCharacter);
  if (latest.chat !== id) return;
  const model = chosenModel(setting);
  applyConfigSettings({
    ...(setting.chat_models && { modelList: setting.chat_models }),
    ...memory.shared,
    ...(lengths && { minReplyLength: lengths.min_len, maxReplyLength: lengths.max_len }),
    settingsCharacterId: id,
    modelId: setting.text_model_id,
    messageLength: setting.message_length,
    autoMsgLength: setting.auto_msg_length,
    isOldUser: setting.old_user ?? false,
    temperature: setting.temperature,
    temperatureRange: model?.temperature_range ?? [0.5, 1.5],
    conversationStyle: setting.conversation_style,
    chatModelName: modelLabel(model, memory.inUse),
  });
}

const chosenModel = ({ chat_models, text_model_id }: StoryChatSettingRecord) =>
  chat_models?.find((entry) => entry.text_model_id === text_model_id);

/** Who has chosen no model has the default one. That is told to everybody, also after the user has gone. */
async function withModel<Setting extends StoryChatSettingRecord>(setting: Setting) {
  const { userId } = useUserStore.getState();
  const text_model_id = setting.text_model_id || (await getDefaultChatModelID()) || '';
  requireSameUser(userId);
  return { ...setting, text_model_id };
}

export const loadStorySetting = async (story_id: string) =>
  withModel(await getStoryChatSetting({ story_id }));

export const loadCharacterSetting = async (character_id: string) =>
  withModel(await getChatSetting({ character_id }));

/** Memory lengths in tokens. A character that plays several roles always has one of its own. */
export function memoryOf(id: string, setting: ChatSettingRecord) {
  const { context_length: forAll, context_length_mode: mode = MemoryLengthMode.GLOBAL } = setting;
  const ofCharacter = setting.character_context_length ?? 0;
  if (isMulti(getChatPreloadCache(id).getState().characterType)) {
    const own = ofCharacter || forAll;
    return { inUse: own, ofCharacter: own, mode: MemoryLengthMode.CHARACTER };
  }
  return {
    inUse: (mode === MemoryLengthMode.CHARACTER && ofCharacter) || forAll,
    ofCharacter,
    mode,
    shared: { globalContextLength: forAll, memoryLengthMode: mode },
  };
}

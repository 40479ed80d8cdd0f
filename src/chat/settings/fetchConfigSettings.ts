import { type ConfigState, useConfigPersistStore } from '#/account/useConfigPersistStore';
import { getChatMediaSetting } from '#/chatdata/chatMediaApi';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { isMulti } from '#/net/characterKinds';
import { MemoryLengthMode } from '#/stores/chatModes';
import { isStillUser, useUserStore } from '#/stores/useUserStore';
import { getChatSetting, getDefaultChatModelID, getStoryChatSetting } from './chatSettingApi';
import { watchMediaSaves } from './mediaSwitches';
import { modelLabel } from './model/modelLabel';
import type { ChatSettingRecord, StoryChatSettingRecord } from './types';

const running = new Map<string, Promise<null>>();

/** The chat that was asked for last, of each kind: the store holds the settings of one character and one story. */
const latest = { chat: '', story: '' };

/** By chat, how often its settings were saved: an answer that was asked for before that is out of date. */
const saves = new Map<string, number>();

export const countSave = (id: string) => saves.set(id, (saves.get(id) ?? 0) + 1);

/** Whether the store's copy is this chat's: after a slow or failed load it is another's, or none at all. */
export const holdsSettingsOf = (config: ConfigState, id: string, isStory: boolean): boolean =>
  (isStory ? config.settingsStoryId : config.settingsCharacterId) === id;

/** Brings the settings of a chat into the configuration store; on a failure, what was there stays. */
export function fetchConfigSettings(id: string, isStory: boolean): Promise<null> {
  const { userId } = useUserStore.getState();
  if (!userId) return Promise.resolve(null);
  latest[isStory ? 'story' : 'chat'] = id;
  const key = `${userId} ${isStory ? 'story' : 'chat'}:${id}`;
  let refresh = running.get(key);
  if (!refresh) {
    refresh = (isStory ? refreshStory(id, userId) : refreshCharacter(id, userId))
      .catch((error) => console.warn('Silent setting update failed:', error))
      .then(() => {
        running.delete(key);
        return null;
      });
    running.set(key, refresh);
  }
  return refresh;
}

async function refreshStory(id: string, userId: string): Promise<void> {
  const before = saves.get(id);
  const { setting, modelId, model, switches } = await load(() => getStoryChatSetting({ story_id: id }));
  if (latest.story !== id || saves.get(id) !== before || !isStillUser(userId)) return;
  useConfigPersistStore.getState().applyConfigSettings({
    ...(setting.chat_models && { storyModelList: setting.chat_models }),
    settingsStoryId: id,
    storyModelId: modelId,
    storyContextLength: setting.context_length,
    storyTempertaure: setting.temperature,
    storyTemperatureRange: model?.temperature_range ?? [0.5, 1.5],
    storyChatModelName: modelLabel(model, setting.context_length),
    ...switches,
  });
}

async function refreshCharacter(id: string, userId: string): Promise<void> {
  const before = saves.get(id);
  const { setting, modelId, model, switches } = await load(() => getChatSetting({ character_id: id }));
  const memory = memoryOf(setting, isMulti(getChatPreloadCache(id).getState().characterType));
  const fields: Partial<ConfigState> = {
    ...(setting.chat_models && { modelList: setting.chat_models }),
    ...memory.shared,
    settingsCharacterId: id,
    modelId,
    messageLength: setting.message_length,
    autoMsgLength: setting.auto_msg_length,
    isOldUser: setting.old_user ?? false,
    temperature: setting.temperature,
    temperatureRange: model?.temperature_range ?? [0.5, 1.5],
    conversationStyle: setting.conversation_style,
    chatModelName: modelLabel(model, memory.inUse),
    minReplyLength: setting.reply_length_benefits.min_len,
    maxReplyLength: setting.reply_length_benefits.max_len,
    ...switches,
  };
  if (saves.get(id) !== before || !isStillUser(userId)) return;
  const { applyConfigSettings, characterContextLengthMap } = useConfigPersistStore.getState();
  applyConfigSettings({
    // A slower answer for a chat that was left must not replace the settings of the one on screen.
    ...(latest.chat === id && fields),
    characterContextLengthMap: { ...characterContextLengthMap, [id]: memory.ofCharacter },
  });
}

async function load<Setting extends StoryChatSettingRecord>(getSetting: () => Promise<Setting>) {
  const defaultModelId = await getDefaultChatModelID();
  const wasSaving = watchMediaSaves();
  const [setting, media] = await Promise.all([getSetting(), getChatMediaSetting()]);
  const modelId = setting.text_model_id || defaultModelId || '';
  return {
    setting,
    modelId,
    model: setting.chat_models?.find((entry) => entry.text_model_id === modelId),
    switches: !wasSaving() && {
      autoGenImage: media.auto_gen_image ?? false,
      autoGenVideo: media.auto_gen_video ?? false,
      autoGenAudio: media.auto_gen_audio ?? false,
    },
  };
}

/** Memory lengths in tokens. A character that plays several roles always has one of its own. */
function memoryOf(setting: ChatSettingRecord, hasCast: boolean) {
  const { context_length: forAll, context_length_mode: mode = MemoryLengthMode.GLOBAL } = setting;
  const ofCharacter = setting.character_context_length ?? 0;
  if (hasCast) return { inUse: ofCharacter || forAll, ofCharacter: ofCharacter || forAll };
  return {
    inUse: (mode === MemoryLengthMode.CHARACTER && ofCharacter) || forAll,
    ofCharacter,
    shared: { globalContextLength: forAll, memoryLengthMode: mode },
  };
}

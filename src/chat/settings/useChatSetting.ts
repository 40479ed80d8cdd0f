import { type ConfigState, useConfigPersistStore } from '#/account/useConfigPersistStore';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { isMulti } from '#/net/characterKinds';
import { MemoryLengthMode } from '#/stores/chatModes';
import { postChatSetting, postStoryChatSetting } from './chatSettingApi';
import { countSave, fetchConfigSettings, holdsSettingsOf } from './fetchConfigSettings';
import type { ChatSettingChoice } from './types';

type Change = Partial<ChatSettingChoice>;

const isLoaded = (id: string, isStory: boolean) =>
  holdsSettingsOf(useConfigPersistStore.getState(), id, isStory);

/** Loads a chat's settings unless the store holds them; rejects when it still doesn't. */
export async function requireSettingsOf(id: string, isStory: boolean): Promise<void> {
  if (!isLoaded(id, isStory)) await fetchConfigSettings(id, isStory);
  if (!isLoaded(id, isStory)) throw new Error('Failed to get chat setting');
}

/**
 * The service takes a chat's settings only whole. A page names what it changed, and the rest goes along as it
 * was loaded. After a success the page writes its own values to the stores.
 */
export const useChatSetting = (id: string, isStory: boolean) => ({
  async saveSetting(change: Change) {
    await requireSettingsOf(id, isStory);
    await (isStory ? saveStory(id, change) : saveCharacter(id, change));
    countSave(id);
  },
  /** Unless the store has gone on to another chat while the service was asked. */
  keepSaved(fields: Partial<ConfigState>) {
    if (isLoaded(id, isStory)) useConfigPersistStore.getState().applyConfigSettings(fields);
  },
});

function saveStory(story_id: string, change: Change) {
  const config = useConfigPersistStore.getState();
  return postStoryChatSetting({
    story_id,
    text_model_id: change.text_model_id || config.storyModelId,
    temperature: change.temperature || Number(config.storyTempertaure),
    context_length: change.context_length || Number(config.storyContextLength),
  });
}

function saveCharacter(character_id: string, change: Change) {
  const config = useConfigPersistStore.getState();
  const memory = storedMemory(config, character_id);
  return postChatSetting({
    character_id,
    conversation_style: change.conversation_style ?? config.conversationStyle,
    message_length: change.message_length || Number(config.messageLength),
    auto_msg_length: change.auto_msg_length ?? config.autoMsgLength,
    text_model_id: change.text_model_id || config.modelId,
    context_length: change.context_length ?? Number(memory.length),
    temperature: change.temperature || Number(config.temperature),
    context_length_mode: change.context_length_mode ?? memory.mode,
  });
}

/** A character that plays several roles always has a memory of its own. */
export function storedMemory(config: ConfigState, id: string) {
  const { characterContextLengthMap, globalContextLength, memoryLengthMode: mode } = config;
  const own = characterContextLengthMap[id] ?? 0;
  if (isMulti(getChatPreloadCache(id).getState().characterType)) {
    return { length: own || globalContextLength, mode: MemoryLengthMode.CHARACTER };
  }
  return { length: mode === MemoryLengthMode.GLOBAL ? globalContextLength : own, mode };
}

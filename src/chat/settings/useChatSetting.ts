import { type ConfigState, useConfigPersistStore } from '#/account/useConfigPersistStore';
import { inTurn } from '#/net/inTurn';
import { postChatSetting, postStoryChatSetting } from './chatSettingApi';
import {
  fetchConfigSettings,
  holdsSettingsOf,
  loadCharacterSetting,
  loadStorySetting,
  settingsTurn,
} from './fetchConfigSettings';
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
 * The service takes a chat's settings only whole. A page names what it changed, and the rest goes along as the
 * service has it by then. After a success the page writes its own values to the stores.
 */
export const useChatSetting = (id: string, isStory: boolean) => ({
  saveSetting: (change: Change) =>
    inTurn(settingsTurn(id, isStory), () => (isStory ? saveStory(id, change) : saveCharacter(id, change))),
  /** Unless the store has gone on to another chat while the service was asked. */
  keepSaved(fields: Partial<ConfigState>) {
    if (isLoaded(id, isStory)) useConfigPersistStore.getState().applyConfigSettings(fields);
  },
});

async function saveStory(story_id: string, change: Change) {
  const stored = await loadStorySetting(story_id);
  return postStoryChatSetting({
    story_id,
    text_model_id: change.text_model_id || stored.text_model_id,
    temperature: change.temperature || stored.temperature,
    context_length: change.context_length || stored.context_length,
  });
}

async function saveCharacter(character_id: string, change: Change) {
  const { memory, ...stored } = await loadCharacterSetting(character_id);
  return postChatSetting({
    character_id,
    conversation_style: change.conversation_style ?? stored.conversation_style,
    message_length: change.message_length || stored.message_length,
    auto_msg_length: change.auto_msg_length ?? stored.auto_msg_length,
    text_model_id: change.text_model_id || stored.text_model_id,
    context_length: change.context_length ?? memory.inUse,
    temperature: change.temperature || stored.temperature,
    context_length_mode: change.context_length_mode ?? memory.mode,
  });
}

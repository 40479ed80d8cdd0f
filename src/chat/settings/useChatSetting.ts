import { inTurn } from '#/net/inTurn';
import { MemoryLengthMode } from '#/stores/chatModes';
import { postChatSetting, postStoryChatSetting } from './chatSettingApi';
import {
  loadCharacterSetting,
  loadStorySetting,
  memoryOf,
  showCharacterSetting,
  showStorySetting,
  turnToChat,
} from './fetchConfigSettings';
import type { ChatSettingChoice } from './types';

type Change = Partial<ChatSettingChoice>;

/**
 * The service takes a chat's settings only whole. A page names what it changed, and the rest goes along as the
 * service has it by then. After a success the store holds what was saved.
 */
export const useChatSetting = (id: string, isStory: boolean) => ({
  saveSetting: (change: Change) =>
    inTurn(turnToChat(id, isStory), () => (isStory ? saveStory : saveCharacter)(id, change)),
});

async function saveStory(story_id: string, change: Change) {
  const stored = await loadStorySetting(story_id);
  const choice = {
    text_model_id: change.text_model_id || stored.text_model_id,
    temperature: change.temperature || stored.temperature,
    context_length: change.context_length || stored.context_length,
  };
  await postStoryChatSetting({ story_id, ...choice });
  showStorySetting(story_id, { ...stored, ...choice });
}

async function saveCharacter(character_id: string, change: Change) {
  const stored = await loadCharacterSetting(character_id);
  const memory = memoryOf(character_id, stored);
  const choice = {
    conversation_style: change.conversation_style ?? stored.conversation_style,
    message_length: change.message_length || stored.message_length,
    auto_msg_length: change.auto_msg_length ?? stored.auto_msg_length,
    text_model_id: change.text_model_id || stored.text_model_id,
    context_length: change.context_length ?? memory.inUse,
    temperature: change.temperature || stored.temperature,
    context_length_mode: change.context_length_mode ?? memory.mode,
  };
  await postChatSetting({ character_id, ...choice });
  const { context_length_mode: mode, context_length: length } = choice;
  const ownMemory = { context_length: stored.context_length, character_context_length: length };
  showCharacterSetting(character_id, {
    ...stored,
    ...choice,
    ...(mode === MemoryLengthMode.CHARACTER && ownMemory),
  });
}

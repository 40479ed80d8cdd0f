import { recordsOf } from '#/lib/shapes';
import { authPost } from '#/net/authClient';
import { authRead, publicRead, readRecord } from '#/net/reads';
import { requireData } from '#/net/requireData';
import type {
  ChatSettingChoice,
  ChatSettingRecord,
  ConversationStyleEntry,
  ModelChoice,
  StoryChatSettingRecord,
  UsedMemoryInfo,
} from './types';

const NO_SETTING = 'Failed to get chat setting';

export const getDefaultChatModelID = () => publicRead<string>('/chat_model/get_default_id');

export async function getChatSetting(request: { character_id: string }): Promise<ChatSettingRecord> {
  return requireData(await authRead<ChatSettingRecord>('/chat_setting/get', request), NO_SETTING);
}

export async function getStoryChatSetting(request: { story_id: string }): Promise<StoryChatSettingRecord> {
  return requireData(await authRead<StoryChatSettingRecord>('/chat_setting/story/get', request), NO_SETTING);
}

export const postChatSetting = (setting: { character_id: string } & ChatSettingChoice) =>
  authPost('/chat_setting/save', setting);

export const postStoryChatSetting = (setting: { story_id: string } & ModelChoice) =>
  authPost('/chat_setting/story/save', setting);

const usedMemory: UsedMemoryInfo = { actual_memory_length: 0, average_token_per_msg: 0 };

export const getUserUsedMemory = (request: { biz_id: string; biz_scene: 'character' | 'story' }) =>
  readRecord<UsedMemoryInfo>('/memory_length/get', request, usedMemory);

export const getConversationStyle = async (language_code: string) =>
  recordsOf(
    requireData(
      await publicRead<ConversationStyleEntry[]>('/character/get_conversation_style', { language_code }),
      'No conversation style data',
    ),
  );

import { authPost } from '#/net/authClient';
import { publicPost } from '#/net/publicClient';
import { requireData } from '#/net/requireData';
import type { ChatSettingRecord, StoryChatSettingRecord } from './types';

const NO_SETTING = 'Failed to get chat setting';

export const getDefaultChatModelID = () => publicPost<string>('/chat_model/get_default_id');

export async function getChatSetting(request: { character_id: string }): Promise<ChatSettingRecord> {
  return requireData(await authPost<ChatSettingRecord>('/chat_setting/get', request), NO_SETTING);
}

export async function getStoryChatSetting(request: { story_id: string }): Promise<StoryChatSettingRecord> {
  return requireData(await authPost<StoryChatSettingRecord>('/chat_setting/story/get', request), NO_SETTING);
}

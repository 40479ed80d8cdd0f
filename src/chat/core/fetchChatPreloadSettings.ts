import { getChatSetting, getStoryChatSetting } from '#/chat/settings/chatSettingApi';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';

/** Loads a chat's conversation style once. */
export async function fetchChatPreloadSettings(id: string, isStory: boolean): Promise<void> {
  const { conversationStyle, setConversationStyle } = getChatPreloadCache(id).getState();
  if (conversationStyle !== 0) return;
  try {
    const setting = await (isStory
      ? getStoryChatSetting({ story_id: id })
      : getChatSetting({ character_id: id }));
    if (setting.conversation_style) setConversationStyle(setting.conversation_style);
  } catch (error) {
    console.warn('Silent chat settings update failed:', error);
  }
}

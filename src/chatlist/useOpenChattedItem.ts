import { useNavigation } from '@react-navigation/native';
import { updatePushMessageViewed } from '#/chatdata/chatApi';
import { profileOfCharacter } from '#/chatdata/state/chatProfiles';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { type ChatListEntryType, useChatNavigation } from '#/chatdata/state/toChatPage';
import type { ChattedItem } from '#/chatdata/types';
import { navigateToSimulatorGame } from '#/games/navigateToSimulatorGame';
import { getSimulatorTrackingFromChatItem, trackSimulatorCardClick } from '#/games/simulatorCardTracking';
import { hasHtmlChat } from '#/net/characterKinds';
import { inTurn } from '#/net/inTurn';
import { logFailure } from '#/net/logFailure';
import { withPushViewed } from './chattedPages';
import { CHATTED_LIST, type ChattedListChange } from './useUserChattedList';

/** Resumes a chat, or opens a game, from either view of the list. */
export function useOpenChattedItem(entryType: ChatListEntryType, mutate: ChattedListChange) {
  const navigation = useNavigation();
  const { toChatPage } = useChatNavigation();

  return (item: ChattedItem) => {
    if (item.item_type === 'game') {
      trackSimulatorCardClick({ ...getSimulatorTrackingFromChatItem(item), pageName: 'time_corridor' });
      navigateToSimulatorGame(navigation, {
        projectId: String(item.game_id),
        projectName: item.item_name,
        versionChange: item.version_change,
      });
      return;
    }
    rememberForChat(item);
    if (item.is_push_message) markPushViewed(item, mutate);
    const isHtml = hasHtmlChat(item);
    toChatPage(item.item_id, isHtml, entryType, undefined, undefined, undefined, item.chat_mode, 'chat_list');
  };
}

/** The list is fetched again only after the service knows: before, it would still call the message new. */
async function markPushViewed(item: ChattedItem, mutate: ChattedListChange): Promise<void> {
  mutate((pages) => withPushViewed(pages, item), false);
  await inTurn(CHATTED_LIST, () => updatePushMessageViewed({ character_id: item.item_id ?? '' })).catch(
    (error) => logFailure('Failed to mark a pushed message as viewed:', error),
  );
  mutate();
}

/** The chat begins with what the list knows, unless more is known already. */
function rememberForChat(item: ChattedItem): void {
  const { isPartial, nickname, setChatPreloadData } = getChatPreloadCache(item.item_id).getState();
  if (nickname && !isPartial) return;
  const { item_id: character_id, item_name } = item;
  setChatPreloadData({
    ...profileOfCharacter({ character: { ...item, character_id, nickname: item_name } }),
    isStory: item.item_type === 'story',
    characterType: item.character_type,
    isPartial: true,
  });
}

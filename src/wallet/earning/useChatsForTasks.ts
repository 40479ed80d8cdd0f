import { useNavigation } from '@react-navigation/native';
import { toChatPage } from '#/chatdata/state/toChatPage';
import type { ChattedItem } from '#/chatdata/types';
import { useUserChattedList } from '#/chatlist/useUserChattedList';
import { ContentType, hasHtmlChat } from '#/net/characterKinds';

const isCharacter = (item?: ChattedItem): item is ChattedItem =>
  item?.item_type === 'character' && !!item.item_id;

/** Tasks that are done in a chat lead to one that the user has, or else to Home to find one. */
export function useChatsForTasks() {
  const navigation = useNavigation();
  const items = useUserChattedList().data?.flat() ?? [];
  return {
    /** Only the first entry counts. */
    latest: isCharacter(items[0]) ? items[0] : undefined,
    firstInText: items.find((item) => isCharacter(item) && item.content_type === ContentType.Text),
    open(item: ChattedItem | undefined) {
      if (!item) return navigation.navigate('MainTabs', { screen: 'Home' });
      toChatPage(navigation, item.item_id, hasHtmlChat(item), undefined, undefined, item.character_type);
    },
  };
}

import { LegendList } from '@legendapp/list/react-native';
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import type { SwipeableMethods } from 'react-native-gesture-handler/ReanimatedSwipeable';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { getChatDraft } from '#/chat/core/chatDrafts';
import type { ChattedItem } from '#/chat/core/types';
import { ChatListItemComponent, ROW_HEIGHT, ROW_SPACE } from './ChatListItemComponent';
import { orderChats } from './orderChats';
import type { ChattedListChange } from './useUserChattedList';
import { useRelationshipStats } from './useRelationshipStats';

interface Props {
  data?: ChattedItem[];
  mutate: ChattedListChange;
  loadMore: () => void;
  setSelectedItem: (item: ChattedItem) => void;
  setDeleteModalShow: (show: boolean) => void;
  onListRendered: () => void;
}

const none: ChattedItem[] = [];

/** The chats as a list of rows. */
export function ChatGrid({
  data = none,
  mutate,
  loadMore,
  setSelectedItem,
  setDeleteModalShow,
  onListRendered,
}: Props) {
  const { bottom } = useSafeAreaInsets();
  const refreshStats = useRelationshipStats(data);

  const openRow = useRef<SwipeableMethods>(undefined);
  const onSwipeOpen = (row?: SwipeableMethods) => {
    if (openRow.current !== row) openRow.current?.close();
    openRow.current = row;
  };

  // Drafts are written in the chats: whoever comes back from one finds its row where it belongs now.
  const [rows, setRows] = useState(() => orderChats(data, getChatDraft));
  useFocusEffect(useCallback(() => setRows(orderChats(data, getChatDraft)), [data]));
  useFocusEffect(useCallback(() => () => { openRow.current?.close(); }, []));

  /** One more page for each length of the list: an empty page leaves it as it was. */
  const askedAt = useRef(-1);
  const onEndReached = () => {
    if (askedAt.current === data.length) return;
    askedAt.current = data.length;
    loadMore();
  };

  return (
    <LegendList
      data={rows}
      keyExtractor={({ item }, index) =>
        [item.item_type, item.game_id ?? item.item_id, item.chat_mode, item.latest_time, index].join(':')
      }
      renderItem={({ item: { item, draft } }) => (
        <ChatListItemComponent
          item={item}
          draftText={draft?.text ?? ''}
          draftTime={draft?.updatedAt}
          mutate={mutate}
          onSwipeOpen={onSwipeOpen}
          setSelectedItem={setSelectedItem}
          setDeleteModalShow={setDeleteModalShow}
        />
      )}
      getFixedItemSize={() => ROW_HEIGHT}
      contentContainerStyle={{ paddingTop: ROW_SPACE / 2, paddingBottom: bottom + 70 - ROW_SPACE / 2 }}
      showsVerticalScrollIndicator={false}
      onContentSizeChange={onListRendered}
      onEndReached={onEndReached}
      onEndReachedThreshold={0.5}
    />
  );
}

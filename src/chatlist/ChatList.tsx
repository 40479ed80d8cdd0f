import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { Image } from 'expo-image';
import { useCallback, useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import {
  markFirstInteractive,
  shouldMarkListInteractive,
  startFirstInteractive,
} from '#/analytics/firstInteractive';
import { sendEvent } from '#/analytics/sendEvent';
import { CHATTED_PAGE_SIZE } from '#/chatdata/chatConstants';
import type { ChattedItem } from '#/chatdata/types';
import { useTranslation } from '#/i18n/useTranslation';
import { transformImage } from '#/media/transformImage';
import { useToday } from '#/platform/device/useToday';
import { ChatPageType } from '#/stores/chatModes';
import { useUserStore } from '#/stores/useUserStore';
import { WexlyAvatar } from '#/ui/icons/WexlyAvatar';
import { Awaited } from '#/ui/loading/Awaited';
import { EmptyState } from '#/ui/loading/EmptyState';
import { WexlyBottomSheet } from '#/ui/overlays/WexlyBottomSheet';
import { colors } from '#/ui/theme/colors';
import { ChatGrid } from './ChatGrid';
import { ChatListHeader } from './ChatListHeader';
import { ChatMap } from './ChatMap';
import { ChatSelectedModal } from './ChatSelectedModal';
import { isSameChat } from './chattedPages';
import { useDeleteChat } from './useDeleteChat';
import { useUserChattedList } from './useUserChattedList';

/** The tab with everything that the user has chatted with. */
export function ChatList() {
  const userId = useUserStore((state) => state.userId);
  useEffect(() => sendEvent('page_exposure', { page_name: 'chat_list', platform: 'app' }), []);
  // Nothing that one user chose or scrolled to is left for the next.
  return <Chats key={userId} />;
}

function Chats() {
  const { t } = useTranslation();
  const { top } = useSafeAreaInsets();
  const today = useToday();
  const isList = useConfigPersistStore((state) => state.chatPageType) === ChatPageType.GRID;
  const { data, mutate, loadMore, isLoading, isValidating, error } = useUserChattedList();
  const { deleteChat, beingDeleted } = useDeleteChat(mutate);
  const items = data?.flat().filter((item) => !beingDeleted || !isSameChat(item, beingDeleted)) ?? [];

  const [selectedItem, setSelectedItem] = useState<ChattedItem>();
  const [selectedModalShow, setSelectedModalShow] = useState(false);
  const [deleteModalShow, setDeleteModalShow] = useState(false);

  const hasMore = data?.every((page) => page.length >= CHATTED_PAGE_SIZE) ?? false;
  /** The list tells only once that its end is near, maybe while it is still being fetched. */
  const [isNearEnd, setIsNearEnd] = useState(false);
  // The map counts all chats and their messages, so it needs the whole list.
  const wantsMore = isNearEnd || !isList;
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for every answer
  useEffect(() => {
    if (!wantsMore || !hasMore || isValidating || error) return;
    setIsNearEnd(false);
    loadMore();
  }, [wantsMore, hasMore, isValidating, error, data]);

  const [hasListRendered, setHasListRendered] = useState(false);
  const onListRendered = () => setHasListRendered(true);
  useFocusEffect(
    useCallback(() => {
      startFirstInteractive('chat_list');
      setHasListRendered(false);
    }, []),
  );
  const isReady = shouldMarkListInteractive(isLoading && !data, hasListRendered);
  useEffect(() => {
    if (isReady) markFirstInteractive('chat_list', { entry_type: 'tab', route_name: 'ChatList' });
  }, [isReady]);

  const renderChats = () => {
    if (!isList) {
      return (
        <ChatMap
          // Its days are called "Today" and "Yesterday".
          key={today}
          data={items}
          mutate={mutate}
          setSelectedItem={setSelectedItem}
          setSelectedModalShow={setSelectedModalShow}
          onListRendered={onListRendered}
        />
      );
    }
    if (data && items.length === 0 && !isLoading && !error) return <NoChats onLayout={onListRendered} />;
    if (items.length === 0) {
      const hasFailed = !!error && !isValidating;
      // With a key each, as a view that only changes what it holds is not laid out again and would tell nothing.
      return (
        <View
          key={hasFailed ? 'failed' : 'awaited'}
          style={styles.empty}
          onLayout={hasFailed ? onListRendered : undefined}
        >
          <Awaited hasFailed={hasFailed} retry={() => mutate()} />
        </View>
      );
    }
    return (
      <ChatGrid
        data={items}
        mutate={mutate}
        onEndReached={() => setIsNearEnd(true)}
        setSelectedItem={setSelectedItem}
        setDeleteModalShow={setDeleteModalShow}
        onListRendered={onListRendered}
      />
    );
  };

  return (
    <View style={[styles.page, { paddingTop: top }]}>
      <ChatListHeader />
      {renderChats()}
      <ChatSelectedModal
        selectedItem={selectedItem}
        selectedModalShow={selectedModalShow}
        setSelectedModalShow={setSelectedModalShow}
        setDeleteModalShow={setDeleteModalShow}
      />
      <WexlyBottomSheet
        open={deleteModalShow}
        content={selectedItem && <DeleteQuestion item={selectedItem} />}
        okBtnText={t('Delete')}
        loading={!!beingDeleted}
        onClose={() => setDeleteModalShow(false)}
        onOk={() => {
          setDeleteModalShow(false);
          setSelectedItem(undefined);
          if (selectedItem) deleteChat(selectedItem);
        }}
      />
    </View>
  );
}

function DeleteQuestion({ item }: { item: ChattedItem }) {
  const { t } = useTranslation();
  return (
    <View style={styles.question}>
      <WexlyAvatar source={transformImage(item.face_url || item.image_url)} showIcon={false} />
      <Text style={styles.questionText}>
        {t('Permanently delete the chat with characterName', { characterName: item.item_name })}？
      </Text>
    </View>
  );
}

function NoChats({ onLayout }: { onLayout: () => void }) {
  const { t } = useTranslation();
  const navigation = useNavigation();
  return (
    <View style={styles.empty} onLayout={onLayout}>
      <EmptyState
        picture={
          <Image source={require('#/assets/images/chatlist/noChats.png')} style={styles.emptyPicture} />
        }
        text={t("You haven't chatted with anyone yet. Start a conversation now.")}
        actionText={t('Start Chatting')}
        onAction={() => navigation.navigate('MainTabs', { screen: 'Home' })}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  question: { alignItems: 'center', gap: 12 },
  questionText: { color: colors.text, fontSize: 15, lineHeight: 21, textAlign: 'center' },
  empty: { flex: 1, justifyContent: 'center', paddingBottom: 60 },
  emptyPicture: { width: 220, height: 127 },
});

import { LegendList, type LegendListRef } from '@legendapp/list/react-native';
import { memo, type RefObject } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useStore } from 'zustand';
import { useShallow } from 'zustand/react/shallow';
import { markFirstInteractive } from '#/analytics/firstInteractive';
import { getChatPreloadCache } from '#/chat/core/getChatPreloadCache';
import { getChatStreamingCache } from '#/chat/core/getChatStreamingCache';
import { getMsgCache } from '#/chat/core/getMsgCache';
import { useTranslation } from '#/i18n/useTranslation';
import { useAppWindow } from '#/platform/appWindow';
import { Loading } from '#/ui/Loading';
import { ScaledSheet, s } from '#/ui/ScaledSheet';
import { useDebouncedCallback } from '#/ui/useDebouncedCallback';
import { AppChatMessage } from './AppChatMessage';
import { type DisplayRow, displayRows, isSameRow, REPLY_ROW } from './displayRows';
import { StreamingMessageBubble } from './StreamingMessageBubble';
import { useChatColors } from './useChatColors';
import { useChatKey, useChatRoute } from './useChatKey';
import { useFollowReply } from './useFollowReply';
import { useMessagePaging } from './useMessagePaging';
import { useSearchJump } from './useSearchJump';

/** What the chat's window scrolls with: `listRef.current?.scrollToEnd({ animated: false })` */
export type ChatListRef = LegendListRef;

interface Props {
  listRef: RefObject<ChatListRef | null>;
}

/** The conversation of the chat on screen, in reading order: the newest message stands at the end. */
export const AppChatList = memo(function AppChatList({ listRef }: Props) {
  const chatKey = useChatKey();
  return <ChatList key={chatKey} chatKey={chatKey} listRef={listRef} />;
});

function ChatList({ chatKey, listRef }: Props & { chatKey: string }) {
  const { chatEnterSource = 'unknown' } = useChatRoute().params;
  const isStory = useStore(getChatPreloadCache(chatKey), (state) => state.isStory);
  const { messages, messageIds } = useStore(
    getMsgCache(chatKey),
    useShallow(({ messages, messageIds }) => ({ messages, messageIds })),
  );
  const isGenerating = useStore(getChatStreamingCache(chatKey), (state) => state.isGenerating);
  const paging = useMessagePaging({ chatKey, isStory });
  const { isHeld, onReachMaxHeight, scrolling } = useFollowReply(chatKey, listRef);

  const rows = displayRows({ messages, messageIds }, { isComplete: paging.isLoadedAllHistory, isGenerating });
  const hit = useSearchJump(listRef, rows, paging.loadUpTo);
  const isIntroOnly = rows.every(({ id }) => id === '0' || id === '1');

  const showStart = () => {
    setTimeout(() => listRef.current?.scrollToOffset({ offset: 0, animated: true }), 50);
  };

  const onViewableItemsChanged = useDebouncedCallback(
    ({ viewableItems }: { viewableItems: { key: string }[] }) => {
      const ids = viewableItems.map(({ key }) => key).filter((id) => id in messages);
      if (ids.length === 0) return;
      paging.onSeen(ids);
      markFirstInteractive('chat', {
        entry_type: 'stack',
        route_name: 'ChatDetailPage',
        chat_mode: 'normal',
        chat_enter_source: chatEnterSource,
      });
    },
    320,
  );

  return (
    <View style={styles.area}>
      <SideNotice />
      <LegendList
        ref={listRef}
        data={rows}
        keyExtractor={keyOf}
        itemsAreEqual={isSameRow}
        renderItem={({ item }) =>
          item.id === REPLY_ROW ? (
            <ReplyRow chatKey={chatKey} isStory={isStory} onReachMaxHeight={onReachMaxHeight} />
          ) : (
            <AppChatMessage
              id={item.id}
              prevId={item.prevId}
              searchFocusQuery={hit?.query}
              searchHighlightMessageId={hit?.id}
              onTaglineExpand={showStart}
            />
          )
        }
        extraData={hit}
        estimatedItemSize={90}
        initialScrollAtEnd
        alignItemsAtEnd
        maintainScrollAtEnd={!isHeld}
        maintainVisibleContentPosition
        onStartReached={() => paging.onStartReached(rows)}
        onStartReachedThreshold={0.5}
        viewabilityConfig={inView}
        onViewableItemsChanged={onViewableItemsChanged}
        ListHeaderComponent={<View style={styles.beforeOldest}>{paging.isLoading && <Loading />}</View>}
        contentContainerStyle={isIntroOnly && styles.introOnly}
        keyboardShouldPersistTaps="handled"
        style={styles.list}
        {...scrolling}
      />
    </View>
  );
}

/** A row is seen when a hundredth of it has been on screen for a moment. */
const inView = { itemVisiblePercentThreshold: 1, minimumViewTime: 100 };

const keyOf = ({ id }: DisplayRow): string => id;

interface ReplyRowProps {
  chatKey: string;
  isStory: boolean;
  onReachMaxHeight: () => void;
}

function ReplyRow({ chatKey, isStory, onReachMaxHeight }: ReplyRowProps) {
  const { height } = useAppWindow();
  const { bubbleBgColor, loadingBgColor, textNormalColor, textHighlightColor } = useChatColors(chatKey);
  return (
    <StreamingMessageBubble
      characterId={chatKey}
      isStory={isStory}
      maxHeight={height - s(210)}
      onReachMaxHeight={onReachMaxHeight}
      bubbleBgColor={bubbleBgColor}
      loadingBgColor={loadingBgColor}
      textNormalColor={textNormalColor}
      textHighlightColor={textHighlightColor}
    />
  );
}

/** Runs down the left edge, behind the messages. */
function SideNotice() {
  const { t } = useTranslation();
  return (
    <View style={styles.notice}>
      <Text style={styles.noticeText}>{t('Everything said is generated by AI')}</Text>
    </View>
  );
}

const styles = {
  ...ScaledSheet.create({
    area: { flex: 1, paddingBottom: 12 },
    beforeOldest: { height: 78, justifyContent: 'flex-end', alignItems: 'center', paddingBottom: 10 },
    introOnly: { paddingBottom: 12 },
    notice: {
      position: 'absolute',
      left: -90,
      bottom: 280,
      width: 200,
      height: 20,
      alignItems: 'center',
      justifyContent: 'center',
      transform: [{ rotate: '90deg' }],
      pointerEvents: 'none',
    },
    noticeText: { fontSize: 10, lineHeight: 18, color: 'rgba(255, 255, 255, 0.3)' },
  }),
  ...StyleSheet.create({ list: { flex: 1 } }),
};

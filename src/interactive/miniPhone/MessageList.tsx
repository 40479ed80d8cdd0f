import { LegendList, type LegendListRef } from '@legendapp/list/react-native';
import { useEffect, useRef } from 'react';
import { Keyboard, View } from 'react-native';
import { useStore } from 'zustand';
import { Loading } from '#/ui/loading/Loading';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { MiniPhoneLoadingBubble, MiniPhoneMessageBubble, TimeChip } from './bubbles';
import type { MiniPhone } from './MiniPhone';
import { buildDisplayItems } from './messages';
import { characterColors } from './palette';
import type { MiniPhoneDisplayItem, MiniPhoneMessage } from './types';

const messageOf = (row: MiniPhoneDisplayItem) => (row.type === 'message' ? row.message : row.key);

interface Props {
  phone: MiniPhone;
  primaryColor?: string | null;
}

export function MessageList({ phone, primaryColor }: Props) {
  const { messages, isTyping, isLoadingMore, scrollRequests } = useStore(phone.state);
  const list = useRef<LegendListRef>(null);
  const palette = characterColors(primaryColor);
  const resend = (message: MiniPhoneMessage) => void phone.resend(message.localId);

  useEffect(() => {
    if (scrollRequests === 0) return;
    const frame = requestAnimationFrame(() => list.current?.scrollToEnd({ animated: false }));
    return () => cancelAnimationFrame(frame);
  }, [scrollRequests]);

  return (
    <LegendList
      ref={list}
      data={buildDisplayItems(messages, isTyping)}
      keyExtractor={(row) => row.key}
      itemsAreEqual={(one, other) => messageOf(one) === messageOf(other)}
      extraData={primaryColor}
      renderItem={({ item }) => {
        if (item.type === 'time') return <TimeChip label={item.label} />;
        if (item.type === 'loading') return <MiniPhoneLoadingBubble palette={palette} />;
        return (
          <MiniPhoneMessageBubble
            characterId={phone.characterId}
            message={item.message}
            palette={palette}
            onResend={resend}
          />
        );
      }}
      estimatedItemSize={60}
      initialScrollAtEnd
      alignItemsAtEnd
      maintainScrollAtEnd
      maintainVisibleContentPosition
      onStartReached={() => void phone.loadMore()}
      onStartReachedThreshold={0.5}
      ListHeaderComponent={<View style={styles.beforeOldest}>{isLoadingMore && <Loading />}</View>}
      // Not the list's own mode: in a browser that takes every new message for a drag.
      onScrollBeginDrag={Keyboard.dismiss}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      style={styles.list}
    />
  );
}

const styles = ScaledSheet.create({
  list: { flex: 1 },
  beforeOldest: { height: 36, alignItems: 'center', justifyContent: 'center' },
});

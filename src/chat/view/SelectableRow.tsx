import Check from 'lucide-react-native/icons/check';
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useShallow } from 'zustand/react/shallow';
import type { ChatMessage } from '#/chat/core/types';
import { useChatStore } from '#/chat/core/useChatStore';
import { Icon } from '#/ui/Icon';
import { ScaledSheet } from '#/ui/ScaledSheet';
import { canSelectMessage } from './canSelectMessage';

interface Props {
  id: string;
  row: ChatMessage;
  isNewestText?: boolean;
  children: ReactNode;
}

/** The row of a message. While messages are being selected, a tap anywhere on it ticks it. */
export function SelectableRow({ id, row, isNewestText = false, children }: Props) {
  const { isSelectionMode, canSelect, isSelected } = useChatStore(
    useShallow((state) => ({
      isSelectionMode: state.isSelectionMode,
      canSelect: canSelectMessage(row, isNewestText, state),
      isSelected: state.selectedMessages.has(id),
    })),
  );
  return (
    <View style={styles.row}>
      {canSelect && (
        <View style={[styles.tick, isSelected && styles.ticked]}>
          {isSelected && <Icon icon={Check} size={14} color="black" />}
        </View>
      )}
      <View style={[styles.column, isSelectionMode && styles.inert]}>{children}</View>
      {canSelect && (
        <Pressable
          role="checkbox"
          aria-checked={isSelected}
          aria-label={row.content}
          style={StyleSheet.absoluteFill}
          onPress={() => useChatStore.getState().toggleMessageSelection(id)}
        />
      )}
    </View>
  );
}

const styles = {
  ...ScaledSheet.create({
    row: { marginTop: 12, paddingHorizontal: 10, flexDirection: 'row', alignItems: 'center', gap: 10 },
    tick: {
      width: 20,
      height: 20,
      borderRadius: 10,
      borderWidth: 1.5,
      borderColor: 'white',
      alignItems: 'center',
      justifyContent: 'center',
    },
  }),
  ...StyleSheet.create({
    column: { flex: 1 },
    ticked: { backgroundColor: 'white' },
    inert: { pointerEvents: 'none' },
  }),
};

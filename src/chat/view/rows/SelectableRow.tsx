import Check from 'lucide-react-native/icons/check';
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useShallow } from 'zustand/react/shallow';
import { displayText } from '#/chat/text/readMessage';
import { useChatStore } from '#/chatdata/state/useChatStore';
import type { ChatMessage } from '#/chatdata/types';
import { Icon } from '#/ui/icons/Icon';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { canSelectMessage } from './canSelectMessage';

interface Props {
  id: string;
  row: ChatMessage;
  /** Names the row while it can be ticked. */
  text: string;
  isNewestText?: boolean;
  /** Sits on the bubble's upper edge. */
  chip?: ReactNode;
  children: ReactNode;
}

/**
 * The row of a message. While messages are being selected, a tap anywhere on it ticks it, and nothing in it can
 * be touched.
 */
export function SelectableRow({ id, row, text, isNewestText = false, chip, children }: Props) {
  const { isSelectionMode, canSelect, isSelected } = useChatStore(
    useShallow((state) => ({
      isSelectionMode: state.isSelectionMode,
      canSelect: canSelectMessage(row, isNewestText, state),
      isSelected: state.selectedMessages.has(id),
    })),
  );
  const isOfUser = row.sender_type === 'user';
  return (
    <View
      style={[
        styles.row,
        isOfUser && styles.ofUser,
        canSelect && styles.besideTick,
        !!chip && styles.belowChip,
      ]}
    >
      {children}
      {chip && (
        <View style={[styles.chip, isOfUser ? styles.right : canSelect ? styles.pastTick : styles.left]}>
          {chip}
        </View>
      )}
      {canSelect ? (
        <Pressable
          role="checkbox"
          aria-checked={isSelected}
          aria-label={displayText(text)}
          style={styles.cover}
          onPress={() => useChatStore.getState().toggleMessageSelection(id)}
        >
          <View style={[styles.tick, isSelected && styles.ticked]}>
            {isSelected && <Icon icon={Check} size={14} color="black" />}
          </View>
        </Pressable>
      ) : (
        isSelectionMode && <View collapsable={false} style={styles.cover} />
      )}
    </View>
  );
}

/** What a chip takes above its bubble. */
export const CHIP_ROOM = 16;
const TICK = 20;
const MARGIN = 10;

const styles = {
  ...ScaledSheet.create({
    row: {
      marginTop: 12,
      paddingHorizontal: MARGIN,
      flexDirection: 'row',
      alignItems: 'flex-end',
      gap: 8,
    },
    besideTick: { paddingLeft: TICK + 2 * MARGIN },
    belowChip: { paddingTop: CHIP_ROOM },
    chip: { position: 'absolute', top: 0 },
    left: { left: MARGIN },
    pastTick: { left: TICK + 2 * MARGIN },
    right: { right: MARGIN },
    tick: {
      width: TICK,
      height: TICK,
      marginLeft: MARGIN,
      borderRadius: TICK / 2,
      borderWidth: 1.5,
      borderColor: 'white',
      alignItems: 'center',
      justifyContent: 'center',
    },
  }),
  ...StyleSheet.create({
    ofUser: { justifyContent: 'flex-end', alignItems: 'center' },
    cover: { ...StyleSheet.absoluteFill, justifyContent: 'center' },
    ticked: { backgroundColor: 'white' },
  }),
};

import { useState } from 'react';
import { Pressable, Text, View } from 'react-native';
import { useStore } from 'zustand';
import { useShallow } from 'zustand/shallow';
import { CheckMark } from '#/character/memory/CheckItem';
import { ShareConfirmModal } from '#/character/memory/ShareConfirmModal';
import { historyOf } from '#/chat/core/chatHistoryPages';
import { displayRows } from '#/chat/view/list/displayRows';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { getMsgCache, type MessageStoreState } from '#/chatdata/state/getMsgCache';
import { endSelection } from '#/chatdata/state/selection';
import { useChatStore } from '#/chatdata/state/useChatStore';
import { useTranslation } from '#/i18n/useTranslation';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';

/** Takes the chat bar's place while the messages of a memory are ticked. Its dialog outlasts the selection. */
export function MemorySelection({ characterId, isActive }: { characterId: string; isActive: boolean }) {
  const [isNaming, setIsNaming] = useState(false);
  const character = useStore(
    getChatPreloadCache(characterId),
    useShallow((state) => ({
      primaryColor: state.imgPrimaryColor ?? undefined,
      isPublic: state.is_public,
      char_nsfw: state.nsfw,
    })),
  );
  return (
    <>
      {isActive && (
        <Bar characterId={characterId} color={character.primaryColor} onSave={() => setIsNaming(true)} />
      )}
      <ShareConfirmModal
        open={isNaming}
        characterId={characterId}
        {...character}
        onClose={() => {
          setIsNaming(false);
          endSelection();
        }}
      />
    </>
  );
}

/**
 * The texts of the newest piece of the talk: what stands before a gap, such as the greeting of a long chat, was loaded
 * by itself.
 */
function textIdsOf(state: MessageStoreState, joined?: ReadonlySet<number>): string[] {
  const rows = displayRows(state, { isComplete: true, joined });
  const lastGap = rows.findLastIndex(({ gap }) => gap);
  return rows
    .slice(lastGap + 1)
    .map(({ id }) => id)
    .filter((id) => {
      const { type, content_type } = state.messages[id] ?? {};
      return type === 'message' && content_type === 'text';
    });
}

function Bar({ characterId, color, onSave }: { characterId: string; color?: string; onSave: () => void }) {
  const { t } = useTranslation();
  const joined = useStore(historyOf({ chatKey: characterId }), (state) => state.joined);
  const textIds = useStore(
    getMsgCache(characterId),
    useShallow((state: MessageStoreState) => textIdsOf(state, joined)),
  );
  const selected = useChatStore((state) => state.selectedMessages);
  const count = selected.size;
  // Others can be ticked by hand.
  const total = new Set([...textIds, ...selected]).size;
  const hasAll = count === total;
  const selectAll = () => useChatStore.getState().setSelectedMessages(new Set(hasAll ? [] : textIds));

  return (
    <View style={styles.bar}>
      <Pressable role="checkbox" aria-checked={hasAll} onPress={selectAll} style={styles.all}>
        <CheckMark checked={hasAll} />
        <Text style={styles.label}>
          {t('Quick Select')} <Text style={styles.count}>{`(${count}/${total})`}</Text>
        </Text>
      </Pressable>
      <WexlyButton
        type="secondary"
        text={t('Cancel')}
        onPress={endSelection}
        style={styles.button}
        textStyle={styles.buttonText}
      />
      <WexlyButton
        text={t('Save')}
        primaryColor={color}
        disabled={count === 0}
        onPress={onSave}
        style={[styles.button, count > 0 && styles.ready]}
        textStyle={styles.buttonText}
      />
    </View>
  );
}

const styles = ScaledSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingTop: 8,
    paddingBottom: 12,
    paddingHorizontal: 10,
  },
  all: { flex: 1, height: 36, flexDirection: 'row', alignItems: 'center', gap: 8, paddingLeft: 6 },
  label: { ...textStyles.small, flexShrink: 1 },
  count: { color: colors.textSoft },
  button: { height: 36, minWidth: 72 },
  buttonText: { fontSize: 11 },
  ready: { borderWidth: 1, borderColor: colors.text },
});

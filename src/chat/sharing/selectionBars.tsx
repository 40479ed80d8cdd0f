import { Pressable, Text, View } from 'react-native';
import { useChatStore } from '#/chatdata/state/useChatStore';
import { useTranslation } from '#/i18n/useTranslation';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { showToast } from '#/ui/toasts/showToast';
import { SELECTION_COLOR, SelectedCount, SelectionPanel } from './SelectionPanel';

/** Under the conversation while messages are ticked to be shared. */
export function MessageSelectDrawer({ onShare }: { onShare: () => void }) {
  const { t } = useTranslation();
  const count = useChatStore((state) => state.selectedMessages.size);

  function share() {
    if (count > 0) onShare();
    else showToast({ type: 'error', text2: t('Please select messages to share') });
  }

  return (
    <SelectionPanel>
      <View style={styles.row}>
        <SelectedCount count={count} />
        <Pressable role="button" onPress={share} style={[styles.pill, styles.share]}>
          <Text style={styles.label}>Share</Text>
        </Pressable>
      </View>
    </SelectionPanel>
  );
}

/** Under the conversation while the message is picked with which a new chat begins. */
export function StartFromMessageDrawer({ onClick }: { onClick: (id: string) => void }) {
  const { t } = useTranslation();
  const [id] = useChatStore((state) => state.selectedMessages);
  return (
    <SelectionPanel isClear>
      <Pressable
        role="button"
        disabled={!id}
        onPress={() => id && onClick(id)}
        style={[styles.pill, styles.start, !id && styles.dim]}
      >
        <Text style={styles.label}>{t('Start from here')}</Text>
      </Pressable>
    </SelectionPanel>
  );
}

const styles = ScaledSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  pill: { alignItems: 'center', justifyContent: 'center', borderRadius: 22, backgroundColor: 'white' },
  share: { minWidth: 100, minHeight: 40 },
  start: { minHeight: 44 },
  dim: { opacity: 0.5 },
  label: { fontSize: 14, color: SELECTION_COLOR },
});

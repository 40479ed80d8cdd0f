import { View } from 'react-native';
import { useChatKey } from '#/chatdata/state/useChatKey';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { ConversationRows } from './ConversationRows';
import { SettingRows } from './SettingRows';

/** The settings and actions of the chat on screen. `onClose` hands the user back to the chat. */
export function ChatSetting({ onClose }: { onClose: () => void }) {
  const characterId = useChatKey();
  return (
    <View style={styles.panel}>
      <SettingRows characterId={characterId} />
      <ConversationRows characterId={characterId} onClose={onClose} />
    </View>
  );
}

const styles = ScaledSheet.create({
  panel: { padding: 12, paddingBottom: 32, gap: 12 },
});

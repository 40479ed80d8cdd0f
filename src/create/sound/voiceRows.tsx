import Plus from 'lucide-react-native/icons/plus';
import X from 'lucide-react-native/icons/x';
import { StyleSheet, Text, View } from 'react-native';
import { formStyles } from '#/create/pieces/formStyles';
import { RoundButton } from '#/create/pieces/RoundButton';
import { useTranslation } from '#/i18n/useTranslation';
import { IconButton } from '#/ui/controls/IconButton';
import { WexlySlider } from '#/ui/controls/WexlySlider';
import { colors } from '#/ui/theme/colors';
import { textStyles } from '#/ui/theme/textStyles';
import type { VoiceListItem } from '#/voice/voiceApi';
import { VoicePlayButton } from './VoicePlayButton';

interface ItemProps {
  item: VoiceListItem;
  isSelected: boolean;
  onToggle: (voiceId: string) => void;
}

/** A row of the library. */
export function VoiceItem({ item, isSelected, onToggle }: ItemProps) {
  const { t } = useTranslation();
  return (
    <View style={[styles.row, styles.item]}>
      <VoicePlayButton voice={item} />
      <View style={styles.texts}>
        <Text style={[textStyles.body, isSelected && styles.selected]}>{item.name}</Text>
        <Text style={textStyles.caption}>{item.description || t('Voice description')}</Text>
      </View>
      <IconButton
        icon={isSelected ? X : Plus}
        label={`${t(isSelected ? 'Remove' : 'Add')} ${item.name}`}
        size={28}
        onPress={() => onToggle(item.voice_id)}
      />
    </View>
  );
}

interface SelectedProps {
  voice: VoiceListItem;
  speed: number;
  onRemove: () => void;
  onSpeedChange: (speed: number) => void;
}

/** The chosen voice and its speed. */
export function SelectedVoiceItem({ voice, speed, onRemove, onSpeedChange }: SelectedProps) {
  const { t } = useTranslation();
  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <VoicePlayButton voice={voice} speed={speed} />
        <View style={styles.texts}>
          <Text style={textStyles.body}>{voice.name}</Text>
          {!!voice.description && <Text style={textStyles.caption}>{voice.description}</Text>}
        </View>
        <RoundButton icon={X} label={t('Remove')} onPress={onRemove} />
      </View>
      <View style={styles.row}>
        <Text style={textStyles.small}>{t('Speed')}</Text>
        <Text style={textStyles.caption}>0.1</Text>
        <WexlySlider
          aria-label={t('Speed')}
          min={0.1}
          max={3}
          step={0.1}
          color={colors.accent}
          showTip
          value={speed}
          onValueChange={onSpeedChange}
          style={formStyles.fill}
        />
        <Text style={textStyles.caption}>3.0</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  item: { paddingHorizontal: 16, paddingVertical: 11 },
  texts: { flex: 1, gap: 2 },
  selected: { color: '#FF5454' },
  card: { gap: 16, padding: 12, borderRadius: 10, backgroundColor: colors.surfaceRaised },
});

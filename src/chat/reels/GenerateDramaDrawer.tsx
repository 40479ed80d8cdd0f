import Check from 'lucide-react-native/icons/check';
import { Text, View } from 'react-native';
import { SelectedCount, SelectionPanel } from '#/chat/sharing/SelectionPanel';
import { useChatStore } from '#/chatdata/state/useChatStore';
import { useTranslation } from '#/i18n/useTranslation';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';

const MOST_MESSAGES = 20;

/** Under the conversation while messages are ticked for a reel. */
export function GenerateDramaDrawer({ onGenerate }: { onGenerate: () => void }) {
  const { t } = useTranslation();
  const count = useChatStore((state) => state.selectedMessages.size);
  const isValid = count >= 1 && count <= MOST_MESSAGES;
  return (
    <SelectionPanel>
      <View style={styles.row}>
        <View style={styles.hint}>
          <Text style={textStyles.secondary}>{t('Choose at least 1 and at most 20')}</Text>
          <SelectedCount count={count} isDim={!isValid} />
        </View>
        <WexlyButton
          text={t('Generate')}
          primaryColor={isValid ? colors.accent : 'rgba(156, 72, 68, 0.5)'}
          onPress={isValid ? onGenerate : undefined}
          style={styles.button}
          textStyle={styles.buttonText}
        />
      </View>
      <Text style={styles.title}>{t('Choose the duration')}</Text>
      {/* There is one length, and the service is not told of it. */}
      <View role="radio" aria-checked style={[styles.row, styles.option]}>
        <Text style={styles.optionText}>{t('8s/300gems')}</Text>
        <View style={styles.mark}>
          <Icon icon={Check} size={14} color="black" />
        </View>
      </View>
    </SelectionPanel>
  );
}

const styles = ScaledSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  hint: { flex: 1, gap: 4 },
  button: { height: 48, minWidth: 112, paddingHorizontal: 20 },
  buttonText: textStyles.large,
  title: { ...textStyles.body, marginTop: 20, marginBottom: 10 },
  option: { minHeight: 48, paddingHorizontal: 16, borderRadius: 12, backgroundColor: colors.surfaceHigh },
  optionText: { fontSize: 12, lineHeight: 16, color: colors.text },
  mark: {
    width: 20,
    height: 20,
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'white',
  },
});

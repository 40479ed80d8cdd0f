import X from 'lucide-react-native/icons/x';
import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTranslation } from '#/i18n/useTranslation';
import type { ViewerErrorConfig } from '#/stores/useChatModalStore';
import { IconButton } from '#/ui/controls/IconButton';
import { GemIcon } from '#/ui/icons/GemIcon';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { ViewerGround } from './ViewerGround';

type Props = ViewerErrorConfig & { onClose: () => void };

/** Covers a viewer whose content could not be made, and shows the gems that came instead. */
export function RelationshipErrorView({ onClose, description, gemAmount = 200 }: Props) {
  const { t } = useTranslation();
  const { top } = useSafeAreaInsets();
  return (
    <View style={styles.layer}>
      <ViewerGround />
      <View>
        <GemIcon size={s(120)} />
      </View>
      <Text style={styles.title}>{`+${gemAmount}${t('Gems')}`}</Text>
      <Text style={styles.description}>{description}</Text>
      <IconButton icon={X} label={t('Close')} onPress={onClose} style={[styles.close, { top: top + 10 }]} />
    </View>
  );
}

const styles = ScaledSheet.create({
  layer: {
    position: 'absolute',
    inset: 0,
    zIndex: 2000,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 40,
  },
  title: { ...textStyles.title, fontSize: 20, textAlign: 'center', marginTop: 24, marginBottom: 16 },
  description: { color: colors.textSoft, fontSize: 14, lineHeight: 22, textAlign: 'center' },
  close: { position: 'absolute', right: 16 },
});

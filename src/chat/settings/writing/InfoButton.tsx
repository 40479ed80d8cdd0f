import Info from 'lucide-react-native/icons/info';
import { useRef, useState } from 'react';
import { Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { IconButton } from '#/ui/controls/IconButton';
import { Popover } from '#/ui/overlays/Popover';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';

/** Explains the setting that it stands beside. */
export function InfoButton({ text }: { text: string }) {
  const { t } = useTranslation();
  const anchor = useRef<View>(null);
  const [isOpen, setIsOpen] = useState(false);
  return (
    <View ref={anchor} collapsable={false} style={styles.button}>
      <IconButton
        icon={Info}
        size={24}
        color={colors.textSoft}
        label={t('More information')}
        onPress={() => setIsOpen(true)}
      />
      {isOpen && (
        <Popover open anchor={anchor} onClose={() => setIsOpen(false)} aria-label={t('More information')}>
          <Text style={styles.text}>{text}</Text>
        </Popover>
      )}
    </View>
  );
}

const styles = ScaledSheet.create({
  button: { marginLeft: 4 },
  text: { ...textStyles.small, width: 165, padding: 10, borderRadius: 8, backgroundColor: colors.panel },
});

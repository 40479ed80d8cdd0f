import Info from 'lucide-react-native/icons/info';
import { type RefObject, useState } from 'react';
import { StyleSheet, Text, type View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { useLinger } from '#/lib/useLinger';
import { useAppWindow } from '#/platform/drawing/appWindow';
import { IconButton } from '#/ui/controls/IconButton';
import { Popover } from '#/ui/overlays/Popover';
import { colors } from '#/ui/theme/colors';
import { textStyles } from '#/ui/theme/textStyles';

/** What may not be drawn, behind an info button. It shows above the row that `anchor` names. */
export function CreationRules({ anchor }: { anchor: RefObject<View | null> }) {
  const { t } = useTranslation();
  const [isOpen, setIsOpen] = useState(false);
  const { width } = useAppWindow();
  const isDrawn = useLinger(isOpen, 300);
  return (
    <>
      <IconButton
        icon={Info}
        label={t('Creation rules')}
        size={19}
        color={colors.textMuted}
        onPress={() => setIsOpen(true)}
      />
      {isDrawn && (
        <Popover
          aria-label={t('Creation rules')}
          open={isOpen}
          onClose={() => setIsOpen(false)}
          anchor={anchor}
          side="above"
        >
          <Text style={[styles.rules, { width: width - 32 }]}>
            {t(
              'Character Creation Rules: Avoid nudity, characters under 18, or low-quality/unauthorized images without modification. Violations may lead to a public view ban',
            )}
          </Text>
        </Popover>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  rules: {
    ...textStyles.small,
    lineHeight: 18,
    padding: 12,
    borderRadius: 10,
    backgroundColor: colors.panel,
  },
});

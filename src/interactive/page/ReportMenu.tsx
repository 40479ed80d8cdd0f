import Flag from 'lucide-react-native/icons/flag';
import { useRef } from 'react';
import { Pressable, Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { Icon } from '#/ui/icons/Icon';
import { Popover } from '#/ui/overlays/Popover';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import type { Point } from './useSceneTouches';

const SIZE = s(72);

/** Opens over the finger that rests on the scene. */
export function ReportMenu({
  at,
  onReport,
  onClose,
}: {
  at: Point;
  onReport: () => void;
  onClose: () => void;
}) {
  const { t } = useTranslation();
  const anchor = useRef<View>(null);
  return (
    <>
      <View
        ref={anchor}
        collapsable={false}
        style={[styles.anchor, { left: Math.max(0, at.x - SIZE / 2), top: at.y }]}
      />
      <Popover
        open
        anchor={anchor}
        side={at.y > 2 * SIZE ? 'above' : 'below'}
        onClose={onClose}
        aria-label={t('Report')}
      >
        <Pressable role="button" onPress={onReport} style={styles.item}>
          <Icon icon={Flag} size={s(24)} />
          <Text style={styles.label}>{t('Report')}</Text>
        </Pressable>
      </Popover>
    </>
  );
}

const styles = ScaledSheet.create({
  anchor: { position: 'absolute', width: 72, height: 1 },
  item: {
    minWidth: 72,
    alignItems: 'center',
    gap: 4,
    padding: 10,
    borderRadius: 12,
    backgroundColor: colors.panel,
  },
  label: textStyles.small,
});

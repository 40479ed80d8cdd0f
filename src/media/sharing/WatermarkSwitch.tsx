import { StyleSheet, Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { WexlySwitch } from '#/ui/controls/WexlySwitch';
import { colors } from '#/ui/theme/colors';
import { textStyles } from '#/ui/theme/textStyles';

interface Props {
  /** On is without the watermark. */
  value: boolean;
  onChange: (value: boolean) => void;
  /** Lies over the content, at the four distances. */
  absolute?: boolean;
  top?: number;
  left?: number;
  right?: number;
  bottom?: number;
}

export function WatermarkSwitch({
  value,
  onChange,
  absolute = true,
  top = 60,
  left = 20,
  right,
  bottom,
}: Props) {
  const { t } = useTranslation();
  return (
    <View style={[styles.row, absolute && [styles.over, { top, left, right, bottom }]]}>
      <Text style={styles.label}>{t('Remove Watermark')}</Text>
      <View style={styles.switch}>
        <WexlySwitch
          aria-label={t('Remove Watermark')}
          value={value}
          onChange={onChange}
          containerOnColor="rgba(51, 205, 58, 1)"
          containerOffColor={colors.textDisabled}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  over: { position: 'absolute', zIndex: 1000 },
  label: { ...textStyles.body, lineHeight: 20, flexGrow: 1, flexShrink: 1, flexBasis: 160 },
  switch: { width: 51, justifyContent: 'center' },
});

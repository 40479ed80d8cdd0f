import { Pressable, StyleSheet, View } from 'react-native';
import { type FontSizeOption, fontSizeOptions } from '#/chat/settings/getFontSizeConfig';
import { useTranslation } from '#/i18n/useTranslation';
import { WholeWords } from '#/platform/drawing/WholeWords';
import { colors } from '#/ui/theme/colors';
import { fontSizeLabels } from './fontSizeLabels';

/** Of each dot, and of the text under it. */
const sizes: Record<FontSizeOption, number> = { Small: 14, Medium: 15, Large: 16 };
const LABEL_WIDTH = 96;

/** Three dots on a line. */
export function FontSizeSelector({
  value,
  onChange,
}: {
  value: string;
  onChange: (option: FontSizeOption) => void;
}) {
  const { t } = useTranslation();
  return (
    <View role="radiogroup" aria-label={t('Font Size')} style={styles.panel}>
      {fontSizeOptions.flatMap((option, index) => {
        const size = sizes[option];
        return [
          index > 0 && <View key={`to ${option}`} style={styles.line} />,
          <Pressable
            key={option}
            role="radio"
            aria-checked={option === value}
            hitSlop={12}
            onPress={() => onChange(option)}
            // The line reaches the dot, above the wider label.
            style={[styles.option, { marginHorizontal: (size - LABEL_WIDTH) / 2 }]}
          >
            <View style={styles.dotPlace}>
              <View style={[styles.dot, { width: size, height: size }, option === value && styles.chosen]} />
            </View>
            <WholeWords style={[styles.label, { fontSize: size }]}>{t(fontSizeLabels[option])}</WholeWords>
          </Pressable>,
        ];
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: {
    flexDirection: 'row',
    margin: 12,
    paddingHorizontal: 44,
    paddingVertical: 24,
    borderRadius: 12,
    backgroundColor: colors.shade,
  },
  line: { flex: 1, height: 1, marginTop: 7.5, backgroundColor: colors.outline, pointerEvents: 'none' },
  option: { width: LABEL_WIDTH, alignItems: 'center', gap: 12 },
  dotPlace: { height: 16, justifyContent: 'center' },
  dot: { borderRadius: 8, backgroundColor: colors.surfaceBright },
  chosen: { backgroundColor: 'white' },
  label: { width: '100%', lineHeight: 20, textAlign: 'center', color: colors.text },
});

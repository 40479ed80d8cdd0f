import { Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import type { TextKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { colors } from '#/ui/theme/colors';

interface Props {
  /** What is chosen here, for those who don't see the label beside the pills. */
  label: string;
  /** Each key with its English text, in order. */
  choices: Record<string, TextKey>;
  /** A key, or empty. */
  chosen: string;
  onChoose: (key: string) => void;
  color: string;
  style?: StyleProp<ViewStyle>;
}

/** One of a few values, each on a pill of its own. A choice can be changed but not taken back. */
export function ChoicePills({ label, choices, chosen, onChoose, color, style }: Props) {
  const { t } = useTranslation();
  return (
    <View role="radiogroup" aria-label={label} style={[styles.row, style]}>
      {Object.entries(choices).map(([key, text]) => {
        const isChosen = key === chosen;
        return (
          <Pressable
            key={key}
            role="radio"
            aria-checked={isChosen}
            hitSlop={{ top: 6, bottom: 6 }}
            onPress={() => onChoose(key)}
            style={[styles.pill, isChosen && { backgroundColor: color }]}
          >
            <Text style={[styles.text, isChosen && styles.chosenText]}>{t(text)}</Text>
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', flexShrink: 1, gap: 6 },
  pill: {
    height: 32,
    justifyContent: 'center',
    paddingHorizontal: 10,
    borderRadius: 16,
    backgroundColor: colors.surfaceRaised,
  },
  text: { fontSize: 12, color: colors.textMuted },
  chosenText: { color: colors.text },
});

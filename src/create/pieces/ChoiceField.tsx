/*
 * Draws a set of options as pills of which one can be chosen, either bare or under a form title.
 * Neither component keeps the choice: a tap reports the value through onChange, and the pill
 * lights up once the parent passes that value back.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { colors } from '#/ui/theme/colors';
import { textStyles } from '#/ui/theme/textStyles';
import { CreateFormItem } from './CreateFormItem';

interface Choice<Value> {
  /**
   * Compared by ===, so an object must be the very same one as the chosen value.
   */
  value: Value;
  /**
   * Also the React key of its pill, so two choices in one row can't share a label.
   */
  label: string;
  /** Small, after the label. */
  note?: string;
  disabled?: boolean;
}

interface ChoicesProps<Value> {
  label: string;
  choices: Choice<Value>[];
  /**
   * Undefined leaves every pill unchosen, unless a choice has that value itself.
   */
  value: Value | undefined;
  onChange: (value: Value) => void;
}

/**
 * Three choices get at least 30% of the width each, which leaves 10% for the two gaps; the pills
 * then grow into what is left over. Once they no longer fit, the row wraps.
 */
export function Choices<Value>({ label, choices, value, onChange }: ChoicesProps<Value>) {
  // Equal shares, less the gaps; a longer label takes what it needs.
  const share = { minWidth: `${90 / choices.length}%` } as const;
  return (
    <View role="radiogroup" aria-label={label} style={styles.row}>
      {choices.map((choice) => {
        // The chosen pill stays pressable, so onChange can be called with the value that is
        // already set.
        const isChosen = choice.value === value;
        return (
          <Pressable
            key={choice.label}
            role="radio"
            aria-checked={isChosen}
            disabled={choice.disabled}
            onPress={() => onChange(choice.value)}
            style={[styles.pill, share, isChosen && styles.chosen, choice.disabled && styles.disabled]}
          >
            <Text style={[styles.label, isChosen && styles.chosenLabel]}>
              {choice.label}
              {choice.note && <Text style={styles.note}> {choice.note}</Text>}
            </Text>
          </Pressable>
        );
      })}
    </View>
  );
}

/** A row in which one of a few pills must be chosen. */
export function ChoiceField<Value>({
  titleExtra,
  ...choices
}: ChoicesProps<Value> & { titleExtra?: ReactNode }) {
  // The label does double duty: it is the visible title here and, still in the spread props, the
  // accessible name of the radio group.
  return (
    <CreateFormItem title={choices.label} required titleExtra={titleExtra}>
      <Choices {...choices} />
    </CreateFormItem>
  );
}

/**
 * A disabled pill only fades, so one that is also chosen keeps its accent colour.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  pill: {
    flexGrow: 1,
    flexShrink: 1,
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 36,
    paddingHorizontal: 6,
    borderRadius: 18,
    backgroundColor: colors.surface,
  },
  chosen: { backgroundColor: colors.accent },
  disabled: { opacity: 0.45 },
  label: { ...textStyles.small, color: colors.textSecondary, textAlign: 'center' },
  chosenLabel: { color: colors.text },
  note: { fontSize: 10 },
});

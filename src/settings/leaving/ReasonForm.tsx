import { useState } from 'react';
import { Pressable, Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { ChoiceRow } from '#/settings/pieces/ChoiceRow';
import { ReasonField } from '#/ui/controls/ReasonField';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { WexlyCell } from '#/ui/controls/WexlyCell';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import type { Reason, ReasonCategory } from './reasons';

interface Props {
  question: string;
  placeholder: string;
  categories: ReasonCategory[];
  reason: Reason;
  onChange: (reason: Reason) => void;
}

/** Asks why: one option of one category, and any words beside it. */
export function ReasonForm({ question, placeholder, categories, reason, onChange }: Props) {
  const { t } = useTranslation();
  const [expanded, setExpanded] = useState(reason.category);

  function choose(category: ReasonCategory) {
    setExpanded(category === expanded ? undefined : category);
    onChange({ category, text: reason.text });
  }

  return (
    <>
      <Text style={styles.question}>{question}</Text>
      <WexlyCell.Group>
        {categories.map((category) => {
          const { label, options } = category;
          if (!options) {
            return (
              <ChoiceRow
                key={label}
                title={t(label)}
                isChosen={category === reason.category}
                onPress={() => choose(category)}
              />
            );
          }
          const isExpanded = category === expanded;
          return (
            <View key={label}>
              <Pressable
                role="button"
                aria-expanded={isExpanded}
                onPress={() => choose(category)}
                style={styles.category}
              >
                <Text style={styles.label}>{t(label)}</Text>
                <Text aria-hidden style={styles.arrow}>
                  {isExpanded ? '▾' : '▸'}
                </Text>
              </Pressable>
              {isExpanded &&
                options.map((option) => (
                  <ChoiceRow
                    key={option}
                    title={t(option)}
                    isChosen={option === reason.option}
                    onPress={() => onChange({ ...reason, option })}
                    style={styles.option}
                  />
                ))}
            </View>
          );
        })}
      </WexlyCell.Group>
      <ReasonField
        value={reason.text}
        onChangeText={(text) => onChange({ ...reason, text })}
        placeholder={placeholder}
        style={!reason.text && styles.empty}
      />
    </>
  );
}

export function NextButton({ isEnabled, onPress }: { isEnabled: boolean; onPress: () => void }) {
  const { t } = useTranslation();
  return (
    <WexlyButton
      text={t('Next')}
      disabled={!isEnabled}
      disabledStyleMode="opacity"
      disabledTextStyle={styles.nextText}
      onPress={onPress}
      style={!isEnabled && styles.half}
    />
  );
}

const styles = ScaledSheet.create({
  question: { ...textStyles.secondary, margin: 10, lineHeight: 20, textAlign: 'center' },
  category: { flexDirection: 'row', alignItems: 'center', minHeight: 50, paddingLeft: 10, paddingRight: 16 },
  label: { ...textStyles.body, flex: 1 },
  arrow: { ...textStyles.secondary, width: 18, fontSize: 18, textAlign: 'center' },
  option: { minHeight: 44, paddingLeft: 28 },
  empty: { fontStyle: 'italic' },
  nextText: { color: textStyles.secondary.color },
  half: { opacity: 0.5 },
});

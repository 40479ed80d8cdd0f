import type { ReactNode } from 'react';
import { Text, type TextInputProps, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { LONGEST_NAME, UserGender } from '#/net/appConstants';
import type { Gender } from '#/net/types';
import { ChoicePills } from '#/ui/controls/ChoicePills';
import { WexlyInput } from '#/ui/controls/WexlyInput';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { ageError, type RoleCardForm } from './roleCardForm';

interface Props {
  form: RoleCardForm;
  onChange: (fields: Partial<RoleCardForm>) => void;
}

export function PersonaFields({ form, onChange }: Props) {
  const { t } = useTranslation();
  const bind = (field: 'nickname' | 'age' | 'user_like' | 'user_dislike' | 'describe' | 'label') => ({
    value: form[field],
    onChangeText: (text: string) => onChange({ [field]: text }),
  });
  const wrongAge = ageError(form.age);
  return (
    <>
      <CountedField
        label={t('Name')}
        isRequired
        maxLength={LONGEST_NAME}
        placeholder={t('Your name in the story.')}
        {...bind('nickname')}
      />
      <Field label={t('Gender')} isRequired>
        <ChoicePills
          label={t('Gender')}
          choices={UserGender}
          chosen={form.gender}
          onChoose={(gender) => onChange({ gender: gender as Gender })}
          color={colors.accent}
        />
      </Field>
      <Field label={t('Age')} isRequired>
        <WexlyInput
          aria-label={t('Age')}
          inputMode="numeric"
          errorText={wrongAge && t(wrongAge)}
          {...bind('age')}
        />
      </Field>
      <CountedField
        label={t('Fond of')}
        multiline
        maxLength={100}
        placeholder={t('Share what you like.')}
        style={styles.lines}
        {...bind('user_like')}
      />
      <CountedField
        label={t('Not fond of')}
        multiline
        maxLength={100}
        placeholder={t('Share what you dislike.')}
        style={styles.lines}
        {...bind('user_dislike')}
      />
      <CountedField
        label={t('Description')}
        multiline
        maxLength={10_000}
        writtenLimit="10,000"
        placeholder={t('Tell us more about yourself.')}
        style={[styles.lines, styles.manyLines]}
        {...bind('describe')}
      />
      <CountedField
        label={t('Label')}
        maxLength={50}
        placeholder={t('My role label (e.g. Lover, Enemy, Guardian)')}
        {...bind('label')}
      />
    </>
  );
}

interface FieldProps {
  label: string;
  isRequired?: boolean;
}

function CountedField({
  label,
  isRequired,
  writtenLimit,
  ...input
}: FieldProps & TextInputProps & { value: string; writtenLimit?: string }) {
  return (
    <Field
      label={label}
      isRequired={isRequired}
      counter={`${input.value.length}/${writtenLimit ?? input.maxLength}`}
    >
      <WexlyInput aria-label={label} {...input} />
    </Field>
  );
}

function Field({
  label,
  isRequired,
  counter,
  children,
}: FieldProps & { counter?: string; children: ReactNode }) {
  return (
    <View>
      <View style={styles.head}>
        <Text style={styles.label}>
          {label}
          {isRequired && <Text style={styles.star}> *</Text>}
        </Text>
        <Text style={styles.counter}>{counter}</Text>
      </View>
      {children}
    </View>
  );
}

const styles = ScaledSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginBottom: 8 },
  label: { ...textStyles.body, fontWeight: '600' },
  star: { color: colors.accentLight },
  counter: textStyles.caption,
  lines: { height: 70, textAlignVertical: 'top' },
  manyLines: { height: 130 },
});

import X from 'lucide-react-native/icons/x';
import type { ComponentProps, ReactNode } from 'react';
import { Pressable, Text, View } from 'react-native';
import type { TextKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { LONGEST_NAME, UserGender } from '#/net/appConstants';
import { IconButton } from '#/ui/controls/IconButton';
import { WexlyInput } from '#/ui/controls/WexlyInput';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { getWordCount, MOST_BIO_WORDS } from './getWordCount';

interface FieldProps {
  value: string;
  onChange: (value: string) => void;
}

export const Section = ({
  label,
  aside,
  children,
}: {
  label: string;
  aside?: ReactNode;
  children: ReactNode;
}) => (
  <View style={styles.section}>
    <View style={styles.heading}>
      <Text style={styles.label}>{label}</Text>
      {aside}
    </View>
    {children}
  </View>
);

/** One line, with a button that empties it. */
export function ClearableInput({
  onChange,
  ...input
}: FieldProps & Omit<ComponentProps<typeof WexlyInput>, 'onChange'>) {
  const { t } = useTranslation();
  return (
    <View>
      <WexlyInput {...input} onChangeText={onChange} style={styles.line} />
      {!!input.value && (
        <IconButton
          icon={X}
          label={t('Clear')}
          size={s(24)}
          color={colors.textMuted}
          onPress={() => onChange('')}
          style={styles.clear}
        />
      )}
    </View>
  );
}

export function ProfileNameSection(field: FieldProps) {
  const { t } = useTranslation();
  return (
    <Section label={t('Name')}>
      <ClearableInput
        {...field}
        aria-label={t('Name')}
        placeholder={t('Enter your name')}
        maxLength={LONGEST_NAME}
      />
    </Section>
  );
}

export function ProfileGenderSection({ value, onChange }: FieldProps) {
  const { t } = useTranslation();
  return (
    <Section label={t('Gender')}>
      <View role="radiogroup" aria-label={t('Gender')} style={styles.choices}>
        {Object.entries(UserGender).map(([id, label]) => (
          <Pressable
            key={id}
            role="radio"
            aria-checked={id === value}
            onPress={() => onChange(id)}
            style={[styles.choice, id === value && styles.chosen]}
          >
            <Text style={styles.choiceText}>{t(label)}</Text>
          </Pressable>
        ))}
      </View>
    </Section>
  );
}

export function ProfileBioSection({ value, onChange, problem }: FieldProps & { problem?: TextKey }) {
  const { t } = useTranslation();
  return (
    <Section
      label={t('My Bio')}
      aside={<Text style={styles.counter}>{`${getWordCount(value)}/${MOST_BIO_WORDS}`}</Text>}
    >
      <WexlyInput
        multiline
        value={value}
        onChangeText={onChange}
        aria-label={t('My Bio')}
        placeholder={t("You haven't added a bio yet—let others discover the real you!")}
        errorText={problem && t(problem)}
        style={styles.bio}
      />
    </Section>
  );
}

const styles = ScaledSheet.create({
  section: { gap: 12 },
  heading: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  label: { ...textStyles.body, fontWeight: '600' },
  line: { height: 44, paddingRight: 40 },
  clear: { position: 'absolute', top: 10, right: 8 },
  choices: { flexDirection: 'row', gap: 10 },
  choice: {
    flex: 1,
    minHeight: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 20,
    backgroundColor: colors.surface,
  },
  chosen: { backgroundColor: colors.accent },
  choiceText: textStyles.small,
  counter: textStyles.caption,
  bio: { height: 142, textAlignVertical: 'top' },
});

import { LinearGradient } from 'expo-linear-gradient';
import Check from 'lucide-react-native/icons/check';
import Pencil from 'lucide-react-native/icons/pencil';
import { useEffect, useRef, useState } from 'react';
import { Pressable, ScrollView, Text, TextInput, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { relationshipAccent } from '#/relationship/levelLook';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import type { DiaryPage } from './useDiaryPage';

interface Props {
  title: string;
  page: DiaryPage;
  /** Stands where there is no text. */
  hint: string;
  maxLength: number;
  /** For a page that could not be loaded. */
  onRetry?: () => void;
}

/** A day of the user's diary or of the character's, to read and to write on. */
export function DiaryCard(props: Props) {
  const { t } = useTranslation();
  const { title, page, hint, onRetry } = props;
  const { state, text, isEditing } = page;
  const isReady = state === 'ready';
  const isEnabled = isEditing || isReady;
  const hasWords = text.trim() !== '';

  return (
    <LinearGradient colors={['rgba(92, 62, 66, 0.85)', 'rgba(56, 40, 38, 0.85)']} style={styles.card}>
      <View style={styles.header}>
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        <Pressable
          role="button"
          aria-label={`${isEditing ? t('Save') : t('Edit')}: ${title}`}
          disabled={!isEnabled}
          hitSlop={8}
          onPress={page.toggleEditing}
          style={[styles.button, !isEnabled && styles.off]}
        >
          <Icon icon={isEditing ? Check : Pencil} size={s(16)} />
        </Pressable>
      </View>
      {isEditing && state !== 'error' ? (
        <Editor {...props} />
      ) : (
        <ScrollView nestedScrollEnabled>
          <Text style={[styles.text, !hasWords && styles.dim]}>{hasWords ? text : hint}</Text>
          {state === 'error' && (
            <Pressable role="button" hitSlop={8} onPress={onRetry} style={styles.retry}>
              <Text style={[styles.text, styles.action]}>{t('Retry')}</Text>
            </Pressable>
          )}
        </ScrollView>
      )}
    </LinearGradient>
  );
}

function Editor({ title, page, hint, maxLength }: Props) {
  const input = useRef<TextInput>(null);
  /** After the last character, until the user takes it elsewhere. */
  const [cursor, setCursor] = useState<number | undefined>(page.text.length);
  useEffect(() => {
    const timer = setTimeout(() => {
      input.current?.focus();
      setCursor(undefined);
    }, 100);
    return () => clearTimeout(timer);
  }, []);

  return (
    <TextInput
      ref={input}
      aria-label={title}
      multiline
      maxLength={maxLength}
      value={page.text}
      selection={cursor === undefined ? undefined : { start: cursor, end: cursor }}
      onChangeText={page.change}
      editable={page.state === 'ready'}
      placeholder={hint}
      placeholderTextColor={colors.textDisabled}
      style={[styles.text, styles.input]}
    />
  );
}

const styles = ScaledSheet.create({
  card: {
    height: 328,
    padding: 16,
    gap: 12,
    borderRadius: 16,
    borderWidth: 0.5,
    borderColor: colors.outline,
  },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { ...textStyles.heading, flexShrink: 1 },
  button: {
    width: 30,
    height: 30,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 15,
    backgroundColor: colors.surfaceHigh,
  },
  off: { opacity: 0.4 },
  text: { ...textStyles.body, lineHeight: 22 },
  dim: { color: colors.textDisabled },
  retry: { alignSelf: 'flex-start', marginTop: 8 },
  action: { color: relationshipAccent },
  input: { flex: 1, padding: 0, textAlignVertical: 'top', outlineWidth: 0, outlineStyle: 'solid' },
});

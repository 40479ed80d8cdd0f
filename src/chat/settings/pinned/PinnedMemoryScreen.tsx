import { type NavigationAction, usePreventRemove } from '@react-navigation/native';
import { LinearGradient } from 'expo-linear-gradient';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, TextInput, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { SettingPage } from '#/chat/settings/frame/SettingPage';
import { useSaveAndLeave } from '#/chat/settings/frame/useSaveAndLeave';
import { useTranslation } from '#/i18n/useTranslation';
import type { ChatStackParamList, StackScreenProps } from '#/navigation/routeTypes';
import { useKeyboard } from '#/platform/keyboard/useKeyboard';
import { hapticsFeedbackLight } from '#/ui/controls/haptics';
import { Awaited } from '#/ui/loading/Awaited';
import { WexlyModal } from '#/ui/overlays/WexlyModal';
import { hexToRgba } from '#/ui/theme/colorMath';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { showToast } from '#/ui/toasts/showToast';
import { useBackHandler } from '#/ui/useBackHandler';
import { savePinnedMemory, usePinnedMemory } from './usePinnedMemory';

type Props = StackScreenProps<ChatStackParamList, 'PinnedMemory'>;

const FOCUS_DELAY_MS = 300;
const WITHOUT_COLOR = ['#4A6B7A', '#5A7A8A', '#6A8A9A'] as const;

/** The text that a character never forgets. */
export function PinnedMemoryScreen({ route, navigation }: Props) {
  const { t } = useTranslation();
  const { characterId, imgPrimaryColor: color } = route.params;
  const { data: pinned, error, mutate } = usePinnedMemory(characterId);
  const [edited, setEdited] = useState<string>();
  const text = edited ?? pinned?.savedText ?? '';
  const isLoaded = !!pinned;
  const isOverLimit = isLoaded && text.length > pinned.limit;

  const isSaved = useRef(false);
  const { isSaving, saveAndLeave } = useSaveAndLeave({
    onSaved() {
      isSaved.current = true;
      showToast({ type: 'success', text1: t('Success'), text2: t('Pinned memory saved successfully') });
    },
    onFailed() {
      const text2 = t('Failed to save pinned memory. Please try again.');
      showToast({ type: 'error', text1: t('Error'), text2, visibilityTime: 3000 });
    },
  });

  const [heldLeave, setHeldLeave] = useState<NavigationAction>();
  const isEdited = isLoaded && text !== pinned.savedText;
  usePreventRemove(isEdited, ({ data: { action } }) => {
    // An action that was held back once passes when it is sent again.
    if (isSaved.current) navigation.dispatch(action);
    else if (!isSaving) setHeldLeave(action);
  });

  // A browser's Back has changed the address before the question is asked; this leads it back first.
  useBackHandler(isEdited, navigation.goBack);

  function done() {
    if (!characterId) return;
    hapticsFeedbackLight();
    void saveAndLeave(() => savePinnedMemory(characterId, text.trim()));
  }

  function discard() {
    setHeldLeave(undefined);
    if (heldLeave) navigation.dispatch(heldLeave);
  }

  const input = useRef<TextInput>(null);
  useEffect(() => {
    if (!isLoaded) return;
    const timer = setTimeout(() => input.current?.focus(), FOCUS_DELAY_MS);
    return () => clearTimeout(timer);
  }, [isLoaded]);
  const underKeyboard = Math.max(0, useKeyboard().keyboardHeight - useSafeAreaInsets().bottom);

  return (
    <SettingPage
      title={t('Pinned Memory')}
      color={color || WITHOUT_COLOR[0]}
      backdrop={
        <LinearGradient
          colors={color ? [color, hexToRgba(color, 0.8), hexToRgba(color, 0.6)] : WITHOUT_COLOR}
          start={{ x: 0, y: 0 }}
          end={{ x: 1, y: 1 }}
          style={StyleSheet.absoluteFill}
        />
      }
      action={{
        text: isSaving ? `${t('Saving')}...` : t('Done'),
        onPress: done,
        disabled: !isLoaded || isOverLimit,
      }}
      isSaving={isSaving}
      onBack={() => {
        if (!isSaving) navigation.goBack();
      }}
    >
      {!isLoaded ? (
        <Awaited hasFailed={!!error} retry={() => mutate()} />
      ) : (
        <View style={[styles.page, { marginBottom: underKeyboard }]}>
          <View style={styles.box}>
            <TextInput
              ref={input}
              aria-label={t('Pinned Memory')}
              multiline
              autoCapitalize="none"
              value={text}
              readOnly={isSaving}
              onChangeText={setEdited}
              placeholder={t('The character will always remember what you pin here.')}
              placeholderTextColor={colors.textMuted}
              style={styles.input}
            />
            <Text style={styles.counter}>
              <Text style={isOverLimit && styles.tooLong}>{text.length}</Text>/{pinned.limit}{' '}
              {t('characters')}
            </Text>
          </View>
          {isOverLimit && (
            <Text role="alert" style={styles.tooLong}>
              {t("Anything beyond the limit won't be remembered.")}
            </Text>
          )}
        </View>
      )}
      <WexlyModal
        open={!!heldLeave}
        content={t('If you exit now, your edits will be discarded')}
        cancelBtnText={t('Discard')}
        okBtnText={t('Cancel')}
        onCancel={discard}
        onConfirm={() => setHeldLeave(undefined)}
        onClose={() => setHeldLeave(undefined)}
      />
    </SettingPage>
  );
}

const styles = ScaledSheet.create({
  page: { flex: 1, gap: 8, padding: 12 },
  box: { flex: 1, borderRadius: 12, backgroundColor: colors.surfaceHigh },
  input: {
    ...textStyles.label,
    flex: 1,
    padding: 14,
    lineHeight: 22,
    textAlignVertical: 'top',
    outlineWidth: 0,
  },
  counter: { ...textStyles.caption, paddingHorizontal: 14, paddingBottom: 10, textAlign: 'right' },
  tooLong: { fontSize: 12, color: '#FF6B6B' },
});

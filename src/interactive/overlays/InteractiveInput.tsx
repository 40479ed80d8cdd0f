import { LinearGradient } from 'expo-linear-gradient';
import Send from 'lucide-react-native/icons/send';
import { useState } from 'react';
import { Keyboard, Pressable, StyleSheet, TextInput, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import type { Scene } from '#/interactive/scene/Scene';
import type { OverlayPhase } from '#/interactive/scene/sceneState';
import { useKeyboard } from '#/platform/keyboard/useKeyboard';
import { IconButton } from '#/ui/controls/IconButton';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { useBackHandler } from '#/ui/useBackHandler';
import { AnimatedWrapper } from './AnimatedWrapper';
import { INPUT_HEIGHT, sceneText, useSceneLayout } from './look';

/** The box for a line of one's own. What was typed goes with it, unless it was sent in vain. */
export function InteractiveInput({ scene, phase }: { scene: Scene; phase: OverlayPhase }) {
  const { t } = useTranslation();
  const [text, setText] = useState(scene.unansweredLine);
  const { inputTop } = useSceneLayout();
  const { keyboardHeight, windowHeight } = useKeyboard();
  const top = keyboardHeight > 0 ? windowHeight - keyboardHeight - 12 - INPUT_HEIGHT : inputTop;

  function cancel() {
    Keyboard.dismiss();
    scene.closeInput();
  }
  useBackHandler(true, cancel);

  return (
    <View style={StyleSheet.absoluteFill}>
      <Pressable role="button" aria-label={t('Cancel')} style={StyleSheet.absoluteFill} onPress={cancel} />
      <AnimatedWrapper phase={phase} style={[styles.place, { top }]}>
        <LinearGradient
          colors={['rgba(0, 0, 0, 0.8)', colors.shadeMedium]}
          start={{ x: 0, y: 0 }}
          end={{ x: 1, y: 0 }}
          style={styles.box}
        >
          <TextInput
            multiline
            autoFocus
            value={text}
            onChangeText={setText}
            placeholder={`${t('Enter a message')}...`}
            placeholderTextColor={colors.textDisabled}
            cursorColor={colors.text}
            selectionColor={colors.textMuted}
            style={styles.field}
          />
          <IconButton
            icon={Send}
            label={t('Send')}
            size={s(32)}
            style={styles.send}
            onPress={() => scene.sendCustomInput(text) && Keyboard.dismiss()}
          />
        </LinearGradient>
      </AnimatedWrapper>
    </View>
  );
}

const styles = ScaledSheet.create({
  place: { position: 'absolute', left: 0, right: 0, alignItems: 'center' },
  box: {
    width: 351,
    height: 120,
    paddingVertical: 10,
    paddingLeft: 12,
    paddingRight: 40,
    borderRadius: 12,
    overflow: 'hidden',
  },
  field: {
    ...sceneText.label,
    flex: 1,
    padding: 0,
    textAlignVertical: 'top',
    outlineWidth: 0,
    outlineStyle: 'solid',
  },
  send: { position: 'absolute', right: 4, bottom: 4 },
});

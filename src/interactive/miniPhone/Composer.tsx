import KeyboardIcon from 'lucide-react-native/icons/keyboard';
import Mic from 'lucide-react-native/icons/mic';
import Send from 'lucide-react-native/icons/send';
import { useRef, useState } from 'react';
import { StyleSheet, Text, TextInput, type TextStyle, View } from 'react-native';
import { useStore } from 'zustand';
import { useTranslation } from '#/i18n/useTranslation';
import { keepFocus } from '#/platform/keyboard/keepFocus';
import { useKeyboard } from '#/platform/keyboard/useKeyboard';
import { inSeries } from '#/platform/touch/quickTaps';
import { IconButton } from '#/ui/controls/IconButton';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { HoldToTalkGesture } from '#/voice/recording/HoldToTalkGesture';
import { RecordingPanel } from '#/voice/recording/RecordingPanel';
import { useHoldToTalk } from '#/voice/recording/useHoldToTalk';
import type { MiniPhone } from './MiniPhone';
import { sendRecording } from './sendRecording';

const KEYBOARD_LEAVES_MS = 180;
const ECHO_MS = 400;
const LONGEST_SINGLE_LINE = 15;

/** A phone's field grows with its text by itself, a browser's when it is told to. */
const growing = { fieldSizing: 'content' } as TextStyle;

export function Composer({ phone, primaryColor }: { phone: MiniPhone; primaryColor: string }) {
  const { t } = useTranslation();
  const isReady = useStore(phone.state, (state) => state.status === 'ready');
  const field = useRef<TextInput>(null);
  const lastSent = useRef({ text: '', at: 0 });
  const [text, setText] = useState('');
  const [isFocused, setIsFocused] = useState(false);
  const [isVoiceMode, setIsVoiceMode] = useState(false);
  const { keyboardHeight } = useKeyboard();
  const isBlank = !text.trim();

  function send() {
    lastSent.current = { text: text.trim(), at: Date.now() };
    void phone.sendText(text);
    setText('');
    field.current?.focus();
  }

  function change(typed: string) {
    // A keyboard may report the text that was just sent once more.
    const isEcho = Date.now() - lastSent.current.at <= ECHO_MS && typed.trim() === lastSent.current.text;
    if (!isEcho) setText(typed);
  }

  async function leaveField() {
    field.current?.blur();
    if (keyboardHeight > 0) await new Promise((resolve) => setTimeout(resolve, KEYBOARD_LEAVES_MS));
  }

  const { hold, isBusy, isPanelVisible } = useHoldToTalk({
    beforeRecording: leaveField,
    onRecorded: (recording) => sendRecording(phone, recording),
  });
  const holdArea = {
    disabled: !isReady || isBusy,
    onHoldStart: hold.start,
    onHoldEnd: hold.end,
    onCancelStateChange: hold.setCancelZone,
  };
  const isTall = !isVoiceMode && (text.length > LONGEST_SINGLE_LINE || text.includes('\n'));

  async function switchToVoiceInput() {
    if (holdArea.disabled || isPanelVisible) return;
    await leaveField();
    setIsFocused(false);
    setIsVoiceMode(true);
  }

  // Each has a key, and so is another button: of a double tap on one, the next gets nothing.
  function button() {
    if (isVoiceMode)
      return (
        <IconButton
          key="keyboard"
          icon={KeyboardIcon}
          label={t('Keyboard')}
          size={s(32)}
          onPress={() => setIsVoiceMode(false)}
        />
      );
    if (isBlank)
      return (
        <IconButton
          key="microphone"
          icon={Mic}
          label={t('Voice input')}
          size={s(32)}
          onPress={switchToVoiceInput}
        />
      );
    return (
      <IconButton
        key="send"
        ref={inSeries('send')}
        icon={Send}
        label={t('Send')}
        size={s(32)}
        onPress={isReady ? send : undefined}
      />
    );
  }

  return (
    <View style={styles.area}>
      <View style={[styles.shell, isTall && styles.tallShell, isPanelVisible && styles.unseen]}>
        {isVoiceMode ? (
          <HoldToTalkGesture {...holdArea} style={styles.holdButton}>
            <Text style={styles.holdLabel}>{t('Hold to talk')}</Text>
          </HoldToTalkGesture>
        ) : (
          <View style={styles.fieldArea}>
            <TextInput
              ref={field}
              multiline
              editable={isReady}
              allowFontScaling={false}
              value={text}
              onChangeText={change}
              onFocus={() => setIsFocused(true)}
              onBlur={() => setIsFocused(false)}
              placeholder={t(isFocused ? 'Text…' : 'Text or hold to talk…')}
              placeholderTextColor={colors.textFaint}
              cursorColor={colors.text}
              style={[styles.field, growing]}
            />
            {isBlank && !isFocused && (
              <HoldToTalkGesture
                {...holdArea}
                longPressDelay={150}
                onShortPress={() => field.current?.focus()}
                style={StyleSheet.absoluteFill}
              />
            )}
          </View>
        )}
        <View {...keepFocus} style={styles.button}>
          {button()}
        </View>
      </View>
      {isPanelVisible && <RecordingPanel hold={hold} color={primaryColor} />}
    </View>
  );
}

const styles = ScaledSheet.create({
  area: { paddingHorizontal: 12, paddingBottom: 8, paddingTop: 4 },
  shell: {
    minHeight: 40,
    flexDirection: 'row',
    paddingRight: 4,
    borderRadius: 30,
    backgroundColor: colors.surfaceHigh,
  },
  tallShell: { minHeight: 60, borderRadius: 8 },
  unseen: { opacity: 0 },
  holdButton: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingLeft: 36 },
  holdLabel: { ...textStyles.body, fontWeight: '600', textAlign: 'center' },
  fieldArea: { flex: 1, paddingLeft: 16, paddingVertical: 10 },
  field: {
    ...textStyles.body,
    maxHeight: 108,
    padding: 0,
    lineHeight: 20,
    outlineWidth: 0,
    outlineStyle: 'solid',
  },
  button: { alignSelf: 'flex-end', height: 40, justifyContent: 'center' },
});

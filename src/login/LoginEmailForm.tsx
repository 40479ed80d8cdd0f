import type { Ref } from 'react';
import { Pressable, StyleSheet, Text, type TextInput, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useDebouncedCallback } from '#/lib/useDebouncedCallback';
import { WexlyInput } from '#/ui/controls/WexlyInput';
import { colors } from '#/ui/theme/colors';
import { fieldStyle } from './fieldStyle';
import { loginFadeIn, loginFadeOut } from './loginAnimations';

interface Props {
  email: string;
  emailCode: string;
  showValidEmailWarning: boolean;
  invalidEmailText: string;
  codePlaceholder: string;
  sendButtonText: string;
  canSendCode: boolean;
  /** Before, there is no code to type. */
  hasSentCode: boolean;
  canLoginWithEmailCode: boolean;
  loginLoading: boolean;
  codeRowGap?: number;
  codeInputRef?: Ref<TextInput>;
  onEmailChange: (email: string) => void;
  onCodeChange: (code: string) => void;
  onSendCode: () => void;
  onLogin: () => void;
}

export function LoginEmailForm({
  email,
  emailCode,
  showValidEmailWarning,
  invalidEmailText,
  codePlaceholder,
  sendButtonText,
  canSendCode,
  hasSentCode,
  canLoginWithEmailCode,
  loginLoading,
  codeRowGap = 24,
  codeInputRef,
  onEmailChange,
  onCodeChange,
  onSendCode,
  onLogin,
}: Props) {
  const sendCode = useDebouncedCallback(onSendCode, 400);
  const canSend = canSendCode && !loginLoading;
  return (
    <View style={{ gap: codeRowGap }}>
      <View>
        <WexlyInput
          value={email}
          onChangeText={onEmailChange}
          placeholder="name@example.com"
          aria-label="name@example.com"
          autoCapitalize="none"
          autoCorrect={false}
          autoComplete="email"
          keyboardType="email-address"
          aria-invalid={showValidEmailWarning}
          returnKeyType="send"
          // The keyboard stays: the code is typed next.
          submitBehavior="submit"
          onSubmitEditing={() => {
            if (canSend) sendCode();
          }}
          style={fieldStyle}
        />
        {showValidEmailWarning && (
          <Animated.View
            entering={loginFadeIn(0, 200)}
            exiting={loginFadeOut(120)}
            style={styles.warning}
            role="alert"
          >
            <Text style={styles.warningText}>* {invalidEmailText}</Text>
          </Animated.View>
        )}
      </View>
      <View>
        <WexlyInput
          ref={codeInputRef}
          value={emailCode}
          onChangeText={onCodeChange}
          placeholder={codePlaceholder}
          aria-label={codePlaceholder}
          editable={hasSentCode}
          maxLength={6}
          autoCapitalize="none"
          autoCorrect={false}
          autoComplete="one-time-code"
          returnKeyType="done"
          onSubmitEditing={() => {
            if (canLoginWithEmailCode && !loginLoading) onLogin();
          }}
          style={[fieldStyle, styles.code]}
        />
        <Pressable role="button" disabled={!canSend} onPress={() => sendCode()} style={styles.send}>
          <Text style={[styles.sendText, !canSendCode && styles.waiting]}>{sendButtonText}</Text>
        </Pressable>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // In the gap below the field, so that nothing moves when it comes.
  warning: { position: 'absolute', top: '100%', left: 4, right: 4, marginTop: 2 },
  warningText: { fontSize: 12, lineHeight: 16, color: colors.errorText },
  code: { paddingRight: 96 },
  send: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    right: 0,
    minWidth: 84,
    paddingHorizontal: 16,
    alignItems: 'center',
    justifyContent: 'center',
  },
  sendText: { fontSize: 15, fontWeight: '600', color: colors.text },
  waiting: { fontVariant: ['tabular-nums'], color: colors.textFaint },
});

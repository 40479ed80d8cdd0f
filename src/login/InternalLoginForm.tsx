import type { TextInputProps } from 'react-native';
import { View } from 'react-native';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { WexlyInput } from '#/ui/controls/WexlyInput';
import { colors } from '#/ui/theme/colors';
import { fieldStyle } from './fieldStyle';

interface Props {
  username: string;
  password: string;
  showUsernameError: boolean;
  showPasswordError: boolean;
  usernameRequiredText: string;
  passwordRequiredText: string;
  usernamePlaceholder: string;
  passwordPlaceholder: string;
  backToEmailText: string;
  backButtonGap?: number;
  onUsernameChange: (username: string) => void;
  onPasswordChange: (password: string) => void;
  onLogin: () => void;
  onExitInternalMode: () => void;
}

/** For accounts of our own that have a name and a password. */
export function InternalLoginForm({
  username,
  password,
  showUsernameError,
  showPasswordError,
  usernameRequiredText,
  passwordRequiredText,
  usernamePlaceholder,
  passwordPlaceholder,
  backToEmailText,
  backButtonGap = 10,
  onUsernameChange,
  onPasswordChange,
  onLogin,
  onExitInternalMode,
}: Props) {
  const field = (
    placeholder: string,
    error: string | undefined,
  ): TextInputProps & { errorText?: string } => ({
    placeholder,
    'aria-label': placeholder,
    errorText: error,
    autoCapitalize: 'none',
    autoCorrect: false,
    onSubmitEditing: onLogin,
    style: [fieldStyle, error !== undefined && { borderColor: colors.errorText }],
  });
  return (
    <View style={{ gap: 10 }}>
      <WexlyInput
        {...field(usernamePlaceholder, showUsernameError ? usernameRequiredText : undefined)}
        value={username}
        onChangeText={onUsernameChange}
        autoComplete="username"
      />
      <WexlyInput
        {...field(passwordPlaceholder, showPasswordError ? passwordRequiredText : undefined)}
        value={password}
        onChangeText={onPasswordChange}
        autoComplete="current-password"
        secureTextEntry
        autoFocus
      />
      <WexlyButton
        type="secondary"
        text={backToEmailText}
        onPress={onExitInternalMode}
        style={{ marginTop: backButtonGap - 10, borderWidth: 1, borderColor: colors.outline }}
        textStyle={{ fontSize: 16 }}
        block
      />
    </View>
  );
}

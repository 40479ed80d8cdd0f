import Mail from 'lucide-react-native/icons/mail';
import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import { loginSlideIn, loginSlideOut } from './loginAnimations';
import { AppleLogo, GoogleLogo } from './providerLogos';

interface Props {
  /** The screen around the buttons is shown: one that is added slides in. */
  active: boolean;
  googleText: string;
  appleText: string;
  emailText: string;
  onGooglePress: () => void;
  onApplePress: () => void;
  onEmailPress: () => void;
  showEmailButton?: boolean;
  buttonGap?: number;
}

/** The ways to sign in, one below the other. */
export function LoginSocialButtons({
  active,
  googleText,
  appleText,
  emailText,
  onGooglePress,
  onApplePress,
  onEmailPress,
  showEmailButton = false,
  buttonGap = 12,
}: Props) {
  // The first drawing comes with its screen, which has an entrance of its own.
  const [drawn, setDrawn] = useState(false);
  useEffect(() => setDrawn(true), []);

  const button = (place: number, text: string, logo: ReactNode, onPress: () => void) => (
    <Animated.View
      entering={drawn && active ? loginSlideIn(50 + 50 * place) : undefined}
      exiting={active ? loginSlideOut(50 * place) : undefined}
    >
      <WexlyButton
        type="secondary"
        text={text}
        icon={<View style={styles.logo}>{logo}</View>}
        onPress={onPress}
        style={styles.button}
        textStyle={styles.text}
        block
      />
    </Animated.View>
  );

  return (
    <View style={{ gap: buttonGap }}>
      {button(0, googleText, <GoogleLogo />, onGooglePress)}
      {button(1, appleText, <AppleLogo />, onApplePress)}
      {showEmailButton && button(2, emailText, <Icon icon={Mail} />, onEmailPress)}
    </View>
  );
}

const styles = StyleSheet.create({
  button: { borderWidth: 1, borderColor: colors.divider },
  // At the edge, so that the labels stand in one line whatever their length.
  logo: {
    position: 'absolute',
    left: 10,
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
  },
  text: { marginHorizontal: 32, fontSize: 16, fontWeight: '500', color: colors.text },
});

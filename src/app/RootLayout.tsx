import { DarkTheme, DefaultTheme } from '@react-navigation/native';
import { StatusBar, StyleSheet, useColorScheme } from 'react-native';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { enableFreeze, enableScreens } from 'react-native-screens';
import { RootNavigator } from '#/app/navigators/RootNavigator';
import { registerFonts } from '#/platform/drawing/fonts';
import { splashScreen } from '#/platform/drawing/splashScreen';
import { KeyboardRoot } from '#/platform/keyboard/KeyboardRoot';
import { GestureRoot } from '#/platform/touch/GestureRoot';
import { SecondTapGuard } from '#/platform/touch/SecondTapGuard';
import { pushNotifications } from '#/platform/vendors/pushNotifications';
import { OverlayHost, OverlayProvider } from '#/ui/overlays/Overlay';
import { linking } from './linking';
import { StartBoundary } from './StartBoundary';

splashScreen.keep();
registerFonts();
pushNotifications?.showInForeground();
// Pages out of view keep their state but are neither drawn nor rendered.
enableScreens();
enableFreeze();

/** Layers above every page, each drawn over the one before. */
const layers = [
  'RelationshipGuide',
  'GoldenEasterEggGuide',
  'LuckyEasterEggGuide',
  'LinkAccountModal',
  'ValentineOpeningAnimation',
  'MayBallSplashPV',
  'DeleteConfirmModal',
  'BaseModal',
];

export function RootLayout() {
  const theme = useColorScheme() === 'dark' ? DarkTheme : DefaultTheme;

  return (
    <SafeAreaProvider initialMetrics={initialWindowMetrics}>
      <StatusBar barStyle="light-content" />
      <GestureRoot style={styles.app}>
        <SecondTapGuard>
          <KeyboardRoot>
            <StartBoundary>
              <OverlayProvider>
                <RootNavigator
                  // Pages draw their own backgrounds.
                  theme={{ ...theme, colors: { ...theme.colors, background: 'transparent' } }}
                  linking={linking}
                  documentTitle={{ enabled: false }}
                />
                {layers.map((name) => (
                  <OverlayHost key={name} name={name} />
                ))}
              </OverlayProvider>
            </StartBoundary>
          </KeyboardRoot>
        </SecondTapGuard>
      </GestureRoot>
    </SafeAreaProvider>
  );
}

const styles = StyleSheet.create({
  app: { flex: 1, backgroundColor: '#34212A' },
});

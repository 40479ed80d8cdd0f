import { Image } from 'expo-image';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { manifestVersion } from '#/platform/device/appInfo';
import { colors } from '#/ui/theme/colors';

interface Props {
  showVersion?: boolean;
  size?: number;
  style?: StyleProp<ViewStyle>;
}

/** The app's sign, with its version under it. */
export function WexlyAppIcon({ showVersion = true, size = 187, style }: Props) {
  const { t } = useTranslation();
  return (
    <View style={[styles.column, style]}>
      <Image
        source={require('#/assets/images/logo/splash-onboarding.webp')}
        style={[styles.logo, { width: size, height: size }]}
        alt="Wexly"
      />
      {showVersion && (
        <Text style={styles.version}>
          {t('Version')} {manifestVersion}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: 16 },
  logo: { borderRadius: 20 },
  version: { color: colors.textSecondary },
});

/*
 * Shows a centred text and a button that opens the settings. It takes no props and decides nothing
 * itself: SearchScreen renders it when the nsfw setting is off, the query holds a blocked word and
 * the build isn't for Google Play. The result tabs then get null as their empty element, so this
 * hint isn't joined by "No results".
 */
import { useNavigation } from '@react-navigation/native';
import { Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';

/** Where to find the switch without which a search leaves things out. */
export function MatureHint() {
  const { t } = useTranslation();
  const navigation = useNavigation();
  return (
    <View style={styles.hint}>
      <Text style={styles.text}>
        {t(
          'If you want to see all the content, including NSFW, please go to the settings and turn on limitless switch.',
        )}
      </Text>
      <WexlyButton
        text={t('Go Setting')}
        onPress={() => navigation.navigate('SettingStack')}
        style={styles.button}
        textStyle={styles.buttonText}
      />
    </View>
  );
}

const styles = ScaledSheet.create({
  hint: { alignItems: 'center', gap: 18, paddingHorizontal: 20, paddingVertical: 12 },
  text: { color: colors.textMuted, fontSize: 13, lineHeight: 18, textAlign: 'center' },
  button: { width: 200, height: 40 },
  buttonText: { fontSize: 14 },
});

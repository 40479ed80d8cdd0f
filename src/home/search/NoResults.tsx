import { useNavigation } from '@react-navigation/native';
import { Text, View } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';
import { useTranslation } from '#/i18n/useTranslation';
import { ScaledSheet, s } from '#/ui/ScaledSheet';
import { WexlyButton } from '#/ui/WexlyButton';

/** Nothing was found. Whoever misses a character can make one. */
export function NoResults({ canCreate = false }: { canCreate?: boolean }) {
  const { t } = useTranslation();
  const navigation = useNavigation();
  return (
    <View style={styles.block}>
      <Svg width={s(159)} height={s(92)} viewBox="0 0 159 92" aria-hidden>
        <Circle cx={74} cy={40} r={26} stroke="white" strokeOpacity={0.3} strokeWidth={4} fill="none" />
        <Path d="M93 59l18 18" stroke="white" strokeOpacity={0.3} strokeWidth={6} strokeLinecap="round" />
      </Svg>
      <Text style={styles.text}>{t('No results')}</Text>
      {canCreate && (
        <WexlyButton
          text={t('Create Now')}
          onPress={() => navigation.navigate('CreateStack', { screen: 'ProfileDetail' })}
          style={styles.button}
          textStyle={styles.buttonText}
        />
      )}
    </View>
  );
}

const styles = ScaledSheet.create({
  block: { alignItems: 'center', gap: 16, marginTop: 64 },
  text: { color: 'rgba(255,255,255,0.5)', fontSize: 14 },
  button: { width: 200, height: 40 },
  buttonText: { fontSize: 14 },
});

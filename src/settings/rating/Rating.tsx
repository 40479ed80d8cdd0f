import { useNavigation } from '@react-navigation/native';
import Smile from 'lucide-react-native/icons/smile';
import Star from 'lucide-react-native/icons/star';
import X from 'lucide-react-native/icons/x';
import { StyleSheet, Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { openInAppBrowser } from '#/platform/links/inAppBrowser';
import { storeReviewsUrl } from '#/settings/addresses';
import { IconButton } from '#/ui/controls/IconButton';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { Icon } from '#/ui/icons/Icon';
import BaseModal from '#/ui/overlays/BaseModal';
import { colors } from '#/ui/theme/colors';
import { textStyles } from '#/ui/theme/textStyles';
import { WarmGradient } from '#/ui/theme/WarmGradient';
import { useRatingPrompt } from './useRatingPrompt';

/** Asks for a review in the store, or for a complaint to us. Only its three buttons close it. */
export function Rating() {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const { isOpen, answer } = useRatingPrompt();

  function review() {
    answer('good');
    openInAppBrowser(storeReviewsUrl);
  }

  function complain() {
    answer('bad');
    navigation.navigate('SettingStack', { screen: 'Feedback' });
  }

  return (
    <BaseModal
      open={isOpen}
      portalName="Rating"
      backgroundColor={colors.scrim}
      aria-label={t('Enjoying Wexly?')}
    >
      <View style={styles.panel}>
        <WarmGradient />
        <Text style={styles.title}>{t('Enjoying Wexly?')}</Text>
        <View style={styles.stars}>
          {[1, 2, 3, 4, 5].map((star) => (
            <Icon key={star} icon={Star} size={34} color="#FFC24B" isFilled />
          ))}
        </View>
        <Text style={styles.plea}>
          {t(
            'Please Support Our Startup! Your review means the world to us! Help us grow with a good review or share your feedback to make us better.',
          )}
        </Text>
        <WexlyButton
          text={t('Give a Positive Review')}
          icon={<Icon icon={Smile} />}
          onPress={review}
          block
          textStyle={textStyles.label}
        />
        <WexlyButton
          type="secondary"
          text={t('Write a Complaint')}
          onPress={complain}
          block
          textStyle={styles.complaint}
        />
        <IconButton
          icon={X}
          label={t('Close')}
          size={30}
          onPress={() => answer('close')}
          style={styles.close}
        />
      </View>
    </BaseModal>
  );
}

const styles = StyleSheet.create({
  panel: {
    width: 300,
    alignItems: 'center',
    gap: 10,
    padding: 19,
    paddingTop: 30,
    borderRadius: 10,
    borderWidth: 1,
    borderColor: colors.divider,
    overflow: 'hidden',
  },
  title: { ...textStyles.title, textAlign: 'center' },
  stars: { flexDirection: 'row', gap: 6, marginVertical: 12 },
  plea: { ...textStyles.label, marginBottom: 10, lineHeight: 21, textAlign: 'center', opacity: 0.8 },
  complaint: { ...textStyles.label, color: colors.textSecondary },
  close: { position: 'absolute', top: 4, right: 4 },
});

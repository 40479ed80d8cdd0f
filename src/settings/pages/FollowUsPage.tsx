import { Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { type SocialNetwork, socialPageUrl } from '#/net/socialPages';
import { openInAppBrowser } from '#/platform/links/inAppBrowser';
import { SettingsLayout } from '#/settings/pieces/SettingsLayout';
import { WexlyCell } from '#/ui/controls/WexlyCell';
import { NetworkSign } from '#/ui/icons/NetworkSign';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';

const networks: [SocialNetwork, string][] = [
  ['discord', 'Discord'],
  ['twitter', 'Twitter'],
  ['instagram', 'Instagram'],
  ['tiktok', 'Tiktok'],
  ['youtube', 'Youtube'],
  ['facebook', 'Facebook'],
];

export function FollowUsPage() {
  const { t } = useTranslation();
  return (
    <SettingsLayout title={t('Follow Us')}>
      <WexlyCell.Group>
        {networks.map(([network, name]) => (
          <WexlyCell
            key={network}
            isLink
            onPress={() => openInAppBrowser(socialPageUrl(network))}
            title={
              <View style={styles.network}>
                <NetworkSign network={network} />
                <Text style={styles.name}>{name}</Text>
              </View>
            }
          />
        ))}
      </WexlyCell.Group>
    </SettingsLayout>
  );
}

const styles = ScaledSheet.create({
  network: { flexDirection: 'row', alignItems: 'center', gap: 11, opacity: 0.7 },
  name: textStyles.body,
});

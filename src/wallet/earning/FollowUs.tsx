import type { ComponentType } from 'react';
import { Text, View } from 'react-native';
import { trackQuestClick, trackQuestCompleted } from '#/analytics/questEvents';
import { i18nKey, type TextKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { useOneAtATime } from '#/lib/useOneAtATime';
import {
  DiscordIcon,
  FacebookIcon,
  InstagramIcon,
  TikTokIcon,
  XIcon,
  YouTubeIcon,
} from '#/media/sharing/shareIcons';
import { logFailure } from '#/net/logFailure';
import { type SocialNetwork, socialPageUrl } from '#/net/socialPages';
import { WholeWords } from '#/platform/drawing/WholeWords';
import { openAddress } from '#/platform/links/otherApps';
import { useUserStore } from '#/stores/useUserStore';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { look } from '#/wallet/look';
import { CollectGemChannel as Channel } from '#/wallet/types';
import { refreshWallet } from '#/wallet/useUserWallet';
import { MissionButton, Reward } from './MissionCard';
import { Section } from './Section';
import { useCollectedChannels } from './useCollectedChannels';

interface Network {
  name: SocialNetwork;
  title: TextKey;
  channel: Channel;
  gems: number;
  Sign: ComponentType;
}

const networks: Network[] = [
  { name: 'discord', title: i18nKey('Discord'), channel: Channel.EnterDiscord, gems: 20, Sign: DiscordIcon },
  {
    name: 'instagram',
    title: i18nKey('Instagram'),
    channel: Channel.FollowInstagram,
    gems: 10,
    Sign: InstagramIcon,
  },
  { name: 'tiktok', title: i18nKey('Tiktok'), channel: Channel.FollowTikTok, gems: 10, Sign: TikTokIcon },
  { name: 'youtube', title: i18nKey('Youtube'), channel: Channel.FollowYoutube, gems: 10, Sign: YouTubeIcon },
  { name: 'twitter', title: i18nKey('Twitter'), channel: Channel.FollowTwitter, gems: 10, Sign: XIcon },
  {
    name: 'facebook',
    title: i18nKey('Facebook'),
    channel: Channel.FollowFacebook,
    gems: 10,
    Sign: FacebookIcon,
  },
];

/** Each of our pages on the social networks pays once, for being opened. */
export default function FollowUs() {
  const { t } = useTranslation();
  const hasFreeModelChat = useUserStore((state) => state.hasFreeModelChat);
  const channels = useCollectedChannels();
  return (
    <Section title={t('Join Us')}>
      <Text style={look.note}>{t('Connect on social media to earn gems！')}</Text>
      <View style={[look.card, styles.panel]}>
        {networks
          .filter(({ name }) => name !== 'discord' || !hasFreeModelChat)
          .map((network) => (
            <Row key={network.name} {...network} channels={channels} />
          ))}
      </View>
    </Section>
  );
}

function Row({
  name,
  title,
  channel,
  gems,
  Sign,
  channels,
}: Network & { channels: ReturnType<typeof useCollectedChannels> }) {
  const { t } = useTranslation();
  const [isClaiming, start] = useOneAtATime();

  async function follow() {
    trackQuestClick('join_us');
    openAddress(socialPageUrl(name)).catch((error) => logFailure('Failed to open a social page:', error));
    try {
      await channels.collect(channel);
      trackQuestCompleted('join_us', gems);
    } catch (error) {
      logFailure('Failed to collect the gems for following:', error);
    }
    refreshWallet();
  }

  return (
    <View role="group" aria-label={t(title)} style={styles.row}>
      <View style={styles.sign}>
        <View style={{ transform: [{ scale: s(20) / SIGN_SIZE }] }}>
          <Sign />
        </View>
      </View>
      <WholeWords style={[look.title, look.grow]}>{t(title)}</WholeWords>
      <Reward gems={gems} />
      <MissionButton
        buttonText={t('Follow')}
        isClaimed={channels.isCollected(channel)}
        isBusy={isClaiming || channels.isAsking}
        onPress={() => start(follow)}
      />
    </View>
  );
}

/** As the share sheet draws them. */
const SIGN_SIZE = 48;

const styles = ScaledSheet.create({
  panel: { gap: 14 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  sign: { width: 20, height: 20, alignItems: 'center', justifyContent: 'center' },
});

import { useNavigation } from '@react-navigation/native';
import { setStringAsync } from 'expo-clipboard';
import Copy from 'lucide-react-native/icons/copy';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import Settings from 'lucide-react-native/icons/settings';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTranslation } from '#/i18n/useTranslation';
import { uid } from '#/lib/uid';
import { isGooglePlay } from '#/net/buildChannel';
import { socialPageUrl } from '#/net/socialPages';
import { openInAppBrowser } from '#/platform/links/inAppBrowser';
import { useProfile } from '#/profile/useProfile';
import { BackButton } from '#/ui/controls/BackButton';
import { IconButton } from '#/ui/controls/IconButton';
import { WexlyHeaderButton } from '#/ui/controls/WexlyHeaderButton';
import { CreatorAvatar } from '#/ui/icons/CreatorAvatar';
import { Icon } from '#/ui/icons/Icon';
import { NetworkSign } from '#/ui/icons/NetworkSign';
import { colors } from '#/ui/theme/colors';
import { showToast } from '#/ui/toasts/showToast';
import { PAGE_COLOR, scrolledAway } from './scrolling';

export const TOP_BAR_HEIGHT = 50;

interface Props {
  userId: string;
  canGoBack: boolean;
  scrollY: SharedValue<number>;
}

/** Floats over a profile. As the header scrolls away, name and avatar take the place of the id once that is gone. */
export function TopBar({ userId, canGoBack, scrollY }: Props) {
  const { top } = useSafeAreaInsets();
  const { isSelf, isDeleted, nickname, avatarUrl } = useProfile(userId);

  const ground = useAnimatedStyle(() => ({ opacity: scrolledAway(scrollY.get()) }));
  const coming = useAnimatedStyle(() => {
    const progress = scrolledAway(scrollY.get());
    return { opacity: Math.max(0, 2 * progress - 1), transform: [{ translateY: 16 * (1 - progress) }] };
  });
  const going = useAnimatedStyle(() => {
    const progress = scrolledAway(scrollY.get());
    return { opacity: Math.max(0, 1 - 2 * progress), transform: [{ translateY: -6 * progress }] };
  });

  return (
    <View style={[styles.bar, { height: top + TOP_BAR_HEIGHT, paddingTop: top }]}>
      <Animated.View style={[styles.ground, ground]} />
      {canGoBack && (
        <WexlyHeaderButton>
          <BackButton size={30} />
        </WexlyHeaderButton>
      )}
      <View style={[styles.middle, !isSelf && styles.toTheRight]}>
        <Animated.View aria-hidden style={[styles.identity, coming]}>
          {!!(nickname || avatarUrl) && <CreatorAvatar src={avatarUrl} size={28} />}
          <Text numberOfLines={1} style={styles.name}>
            {nickname}
          </Text>
        </Animated.View>
        <Animated.View style={going}>{!!userId && !isDeleted && <UserId userId={userId} />}</Animated.View>
      </View>
      {isSelf && <OwnButtons />}
    </View>
  );
}

function UserId({ userId }: { userId: string }) {
  const { t } = useTranslation();
  async function copy() {
    if (await setStringAsync(userId)) showToast({ type: 'success', text2: t('Copied to clipboard') });
  }
  return (
    <Pressable role="button" hitSlop={10} onPress={copy} style={styles.id}>
      <Text style={styles.idText}>UID: {uid(userId)}</Text>
      <Icon icon={Copy} size={12} />
    </Pressable>
  );
}

function OwnButtons() {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const open = (screen: 'FollowUs' | 'Settings') => navigation.navigate('SettingStack', { screen });
  return (
    <>
      {!isGooglePlay && (
        <WexlyHeaderButton>
          <Pressable
            role="link"
            aria-label={t('Community')}
            hitSlop={8}
            onPress={() => openInAppBrowser(socialPageUrl('discord'))}
          >
            <NetworkSign network="discord" size={24} />
          </Pressable>
          <IconButton icon={Ellipsis} label={t('Follow Us')} size={24} onPress={() => open('FollowUs')} />
        </WexlyHeaderButton>
      )}
      <WexlyHeaderButton aria-label={t('Settings')} onPress={() => open('Settings')}>
        <Icon icon={Settings} size={20} />
      </WexlyHeaderButton>
    </>
  );
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
  },
  ground: { position: 'absolute', inset: 0, backgroundColor: PAGE_COLOR },
  middle: { flex: 1, height: TOP_BAR_HEIGHT, flexDirection: 'row', alignItems: 'center' },
  toTheRight: { justifyContent: 'flex-end' },
  identity: {
    position: 'absolute',
    inset: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    pointerEvents: 'none',
  },
  name: { flexShrink: 1, fontSize: 15, fontWeight: '600', color: colors.text },
  id: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingVertical: 5,
    paddingHorizontal: 10,
    borderRadius: 14,
    backgroundColor: colors.shade,
  },
  idText: { fontSize: 12, color: colors.text },
});

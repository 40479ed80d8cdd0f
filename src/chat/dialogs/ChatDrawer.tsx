import { setStringAsync } from 'expo-clipboard';
import Copy from 'lucide-react-native/icons/copy';
import Share from 'lucide-react-native/icons/share-2';
import { Pressable, Text, View } from 'react-native';
import { useStore } from 'zustand';
import { useShownProfile } from '#/character/profile/useShownProfile';
import { useIsCurrentChat } from '#/chat/input/useIsCurrentChat';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { useChatKey } from '#/chatdata/state/useChatKey';
import { useChatStore } from '#/chatdata/state/useChatStore';
import { useTranslation } from '#/i18n/useTranslation';
import { useLinger } from '#/lib/useLinger';
import { useModule } from '#/lib/useModule';
import { transformImage } from '#/media/transformImage';
import { BackButton } from '#/ui/controls/BackButton';
import { IconButton } from '#/ui/controls/IconButton';
import { Icon } from '#/ui/icons/Icon';
import { DRAWER_SLIDE_MS, WexlyDrawer } from '#/ui/overlays/WexlyDrawer';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { showToast } from '#/ui/toasts/showToast';
import { ChatFeedback } from './ChatFeedback';

const loadProfile = () => import('#/character/profile/CharacterProfile');

const close = () => useChatStore.setState({ drawerOpen: false, commentHighlight: false });

/** The one drawer of a chat. Whoever sets its type and its flag in the chat store opens it. */
export function ChatDrawer() {
  const { t } = useTranslation();
  const characterId = useChatKey();
  const color = useStore(getChatPreloadCache(characterId), (state) => state.imgPrimaryColor ?? '');
  const drawType = useChatStore((state) => state.drawType);
  const isProfile = drawType === 'profile';
  const isCurrent = useIsCurrentChat(characterId);
  const open = useChatStore((state) => state.drawerOpen) && isCurrent;
  const isStory = useStore(getChatPreloadCache(characterId), (state) => state.isStory);
  const profile = useShownProfile(characterId, isStory);
  const profileCode = useModule(open && isProfile, loadProfile);

  // A closed drawer that is mounted would put the keyboard away.
  if (!useLinger(open, DRAWER_SLIDE_MS)) return null;
  return (
    <WexlyDrawer
      aria-label={t('Profile')}
      open={open}
      onClose={close}
      backgroundColor={color}
      headerImageSource={profile.imageUrl && transformImage(profile.imageUrl)}
      headerImageKey={profile.id}
      scrollEnabled={isProfile}
      // The form scrolls by itself.
      canSwipeDown={false}
      scrollKey={profile.id}
      headerLeft={
        isProfile && (
          <View style={styles.left}>
            {profile.isAway && <BackButton size={s(32)} onPress={profile.goBack} />}
            {!!profile.id && <IdChip id={profile.id} />}
          </View>
        )
      }
      headerRight={
        isProfile &&
        profile.canShare && (
          <IconButton
            icon={Share}
            label={t('Share')}
            size={s(32)}
            onPress={() => profile.setShareOpen(true)}
          />
        )
      }
    >
      {isProfile && profileCode && <profileCode.CharacterProfile profile={profile} open={open} />}
      {drawType === 'chat_feedback' && <ChatFeedback type="content" onClose={close} />}
      {drawType === 'chat_feedback_media' && <ChatFeedback type="media" onClose={close} />}
    </WexlyDrawer>
  );
}

function IdChip({ id }: { id: string }) {
  const { t } = useTranslation();
  async function copy() {
    const isCopied = await setStringAsync(id).catch(() => false);
    if (isCopied) showToast({ type: 'success', text2: t('Copied to clipboard') });
  }
  return (
    <Pressable role="button" onPress={copy} style={styles.chip}>
      <Text style={styles.id}>{`CID: ${id.slice(0, 3)}...${id.slice(-3)}`}</Text>
      <View style={styles.copy}>
        <Icon icon={Copy} size={s(16)} color={colors.textSecondary} />
      </View>
    </Pressable>
  );
}

const styles = ScaledSheet.create({
  left: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  chip: { flexDirection: 'row', alignItems: 'center' },
  id: textStyles.secondary,
  copy: { width: 24, height: 24, alignItems: 'center', justifyContent: 'center' },
});

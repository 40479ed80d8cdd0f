import { Image } from 'expo-image';
import { Pressable, Text, View } from 'react-native';
import { useStore } from 'zustand';
import { useShallow } from 'zustand/shallow';
import { sendEvent } from '#/analytics/sendEvent';
import { useGuideTarget } from '#/campaigns/guides/guideTargets';
import { getWinnerBadgeSource } from '#/campaigns/winnerBadge';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { useChatStore } from '#/chatdata/state/useChatStore';
import { transformImage } from '#/media/transformImage';
import { pictureSource } from '#/platform/pictures/pictureSource';
import { RelationshipLevelDisplay } from '#/relationship/badge/RelationshipLevelDisplay';
import { BackButton } from '#/ui/controls/BackButton';
import { hapticsFeedbackLight } from '#/ui/controls/haptics';
import { maskTextWithPlatform } from '#/ui/text/maskText';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';

interface Props {
  characterId: string;
  isStory: boolean;
  onBack?: () => void;
}

/** The way back, and with whom the chat is. */
export function ChatPartner({ characterId, isStory, onBack }: Props) {
  const { nickname, faceUrl, imageUrl, badge } = useStore(
    getChatPreloadCache(characterId),
    useShallow((state) => ({
      nickname: maskTextWithPlatform(state.nickname ?? ''),
      faceUrl: state.faceUrl,
      imageUrl: state.imageUrl,
      badge: isStory ? undefined : getWinnerBadgeSource(state.badges),
    })),
  );

  const guideTarget = useGuideTarget(`partner ${characterId}`);

  function openProfile() {
    hapticsFeedbackLight();
    sendEvent('chat_character_click', { character_id: characterId });
    const { setDrawerType, setDrawerOpen } = useChatStore.getState();
    setDrawerType('profile');
    setDrawerOpen(true);
  }

  return (
    <View style={styles.group}>
      <BackButton onPress={onBack} />
      {nickname !== '' && (
        <View ref={guideTarget} style={styles.pill}>
          <Pressable
            role="button"
            aria-label={nickname}
            hitSlop={6}
            onPress={openProfile}
            style={partnerStyles.partner}
          >
            <Image
              source={faceUrl}
              // The card that led here has shown it already.
              placeholder={pictureSource(transformImage(imageUrl))}
              placeholderContentFit="cover"
              style={partnerStyles.face}
            />
            <Text numberOfLines={1} style={partnerStyles.name}>
              {nickname}
            </Text>
            {badge && <Image source={badge} style={styles.badge} />}
          </Pressable>
          <RelationshipLevelDisplay characterId={characterId} isStory={isStory} />
        </View>
      )}
    </View>
  );
}

const styles = ScaledSheet.create({
  // Of a long name less is shown where the model beside it needs the room.
  group: { flexShrink: 1, flexDirection: 'row', alignItems: 'center' },
  pill: {
    flexShrink: 1,
    maxWidth: 160,
    height: 32,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 16,
    backgroundColor: colors.shade,
  },
  badge: { width: 17, height: 16 },
});

/** The relationship's guide shows them once more, in the same place. */
export const partnerStyles = ScaledSheet.create({
  partner: {
    flexShrink: 1,
    height: 32,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingLeft: 4,
    paddingRight: 12,
  },
  face: { width: 24, height: 24, borderRadius: 12, backgroundColor: 'rgba(255, 255, 255, 0.15)' },
  name: { flexShrink: 1, fontSize: 12, color: colors.text },
});

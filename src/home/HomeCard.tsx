import { Image } from 'expo-image';
import Gamepad from 'lucide-react-native/icons/gamepad-2';
import Chat from 'lucide-react-native/icons/message-circle';
import { Pressable, type StyleProp, Text, View, type ViewStyle } from 'react-native';
import { trackHomeRecommendClick } from '#/analytics/recommendTracking';
import { sendEvent } from '#/analytics/sendEvent';
import type { RecommendTracking, SearchTracking } from '#/analytics/types';
import { getWinnerBadgeSource } from '#/campaigns/winnerBadge';
import { replaceCharIntroductionPlaceHolders } from '#/chat/text/replaceCharIntroductionPlaceHolders';
import { profileOfCharacter } from '#/chatdata/state/chatProfiles';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { useChatNavigation } from '#/chatdata/state/toChatPage';
import { normalizeLanguageCode } from '#/i18n/languages';
import { useTranslation } from '#/i18n/useTranslation';
import { inBrief } from '#/lib/cutText';
import { CharacterType, hasHtmlChat, isMulti } from '#/net/characterKinds';
import type { CharacterEntry } from '#/net/types';
import { Untouched } from '#/platform/touch/Untouched';
import { CardWatermark } from '#/ui/icons/CardWatermark';
import { CastBadge, MatureBadge, VoiceSign } from '#/ui/icons/cardBadges';
import { Icon } from '#/ui/icons/Icon';
import { formatNumber } from '#/ui/text/counts';
import { maskTextWithPlatform } from '#/ui/text/maskText';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { validateVoiceParam } from '#/voice/validateVoiceParam';
import { CardCover } from './CardCover';
import { type CardFilter, trackCardClick } from './trackCardClick';
import { useCreatorLink } from './useCreatorLink';

interface Props {
  item: CharacterEntry;
  /** Size and margins. */
  style?: StyleProp<ViewStyle>;
  /** Where the card is shown, for the analytics. */
  fromScreen?: string;
  logparams: CardFilter;
  searchTracking?: SearchTracking;
  recommendTracking?: RecommendTracking;
  /** Replaces everything that a tap does. */
  onPress?: () => void;
  /** The cover is seen, or will never be. */
  onCoverDisplayReady?: () => void;
}

/** A character as a tall picture with its name and what it says of itself. A tap opens the chat. */
export function HomeCard({
  item,
  style,
  fromScreen,
  logparams,
  searchTracking,
  recommendTracking,
  onPress,
  onCoverDisplayReady,
}: Props) {
  const { language } = useTranslation();
  const { toChatPage } = useChatNavigation();
  const openCreator = useCreatorLink();
  const { character, creator, stats } = item;
  if (!character) return null;

  const { character_id, character_type, nickname, introduction } = character;
  const creatorId = creator?.user_id || character.creator_id || '';
  const badge = getWinnerBadgeSource(character.badges);
  const name = maskTextWithPlatform(nickname);

  const open = () => {
    if (onPress) return onPress();
    if (!character_id) return;
    if (recommendTracking) trackHomeRecommendClick(recommendTracking, normalizeLanguageCode(language));
    trackCardClick({
      scene: fromScreen,
      characterId: character_id,
      creatorId,
      nsfw: character.nsfw,
      isStory: false,
      filter: logparams,
    });
    if (searchTracking?.sessionId) {
      sendEvent('search_content_click', {
        content_id: searchTracking.contentId,
        session_id: searchTracking.sessionId,
        item_position: searchTracking.itemPosition,
        search_tab: searchTracking.searchTab,
      });
    }
    // The chat begins with what the card knows, and shows it while it loads the rest.
    getChatPreloadCache(character_id).getState().setChatPreloadData(profileOfCharacter(item));
    toChatPage(
      character_id,
      hasHtmlChat(character),
      undefined,
      searchTracking,
      undefined,
      recommendTracking,
      undefined,
      'home',
    );
  };

  return (
    <View style={[styles.card, { backgroundColor: character.img_primary_color || '#2A2A2A' }, style]}>
      <CardCover
        id={character_id ?? ''}
        imageUrl={character.image_url}
        animatedImageUrl={character.animated_image_url}
        onDisplayReady={onCoverDisplayReady}
      />
      <Pressable role="link" aria-label={name} onPress={open} style={styles.tapArea} />
      {(isMulti(character_type) || character.nsfw) && (
        <View style={styles.top}>
          {isMulti(character_type) && <CastBadge size={s(20)} />}
          <View style={styles.space} />
          {character.nsfw && <MatureBadge width={s(34)} height={s(20)} />}
        </View>
      )}
      <View style={styles.bottom}>
        <CardWatermark tags={character.tags} tagIds={character.tag_ids} />
        <View style={styles.nameRow}>
          <Text numberOfLines={1} style={styles.name}>
            {name}
          </Text>
          {badge && <Image source={badge} style={styles.badge} />}
          {validateVoiceParam(character.voice_param) && <VoiceSign size={s(16)} />}
        </View>
        <Untouched>
          <Text numberOfLines={3} style={styles.introduction}>
            {maskTextWithPlatform(
              replaceCharIntroductionPlaceHolders(
                inBrief(introduction ?? ''),
                nickname,
                character.is_translated ? language : 'en',
              ),
            )}
          </Text>
        </Untouched>
        <View style={styles.lastRow}>
          {creator?.nickname ? (
            <Text
              role="link"
              numberOfLines={1}
              onPress={() => creatorId && openCreator(creatorId)}
              style={[styles.small, styles.space]}
            >
              @{maskTextWithPlatform(creator.nickname)}
            </Text>
          ) : (
            <View style={styles.space} />
          )}
          <Icon icon={character_type === CharacterType.Game ? Gamepad : Chat} size={s(16)} />
          <Text style={styles.small}>{formatNumber(stats?.total_messages)}</Text>
        </View>
      </View>
    </View>
  );
}

const styles = ScaledSheet.create({
  card: { borderRadius: 4, overflow: 'hidden' },
  tapArea: { position: 'absolute', top: 16, left: 0, right: 0, height: '85%' },
  top: {
    position: 'absolute',
    top: 8,
    left: 8,
    right: 8,
    flexDirection: 'row',
  },
  bottom: { position: 'absolute', left: 10, right: 10, bottom: 12, pointerEvents: 'box-none' },
  nameRow: { flexDirection: 'row', alignItems: 'center', gap: 4, pointerEvents: 'none' },
  name: { ...textStyles.small, flexShrink: 1, lineHeight: 18, fontWeight: '600' },
  badge: { width: 18, height: 18 },
  introduction: {
    marginTop: 2,
    color: colors.textFaint,
    fontSize: 11,
    lineHeight: 14,
  },
  lastRow: { flexDirection: 'row', alignItems: 'center', gap: 3, marginTop: 6 },
  space: { flex: 1 },
  small: { color: colors.text, fontSize: 12, lineHeight: 16 },
});

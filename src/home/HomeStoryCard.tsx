import Book from 'lucide-react-native/icons/book-open';
import Chat from 'lucide-react-native/icons/message-circle';
import { Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { trackHomeRecommendClick } from '#/analytics/recommendTracking';
import type { RecommendTracking } from '#/analytics/types';
import { profileOfStory } from '#/chatdata/state/chatProfiles';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { useChatNavigation } from '#/chatdata/state/toChatPage';
import { normalizeLanguageCode } from '#/i18n/languages';
import { useTranslation } from '#/i18n/useTranslation';
import { inBrief } from '#/lib/cutText';
import type { StoryInfo } from '#/net/types';
import { CardWatermark } from '#/ui/icons/CardWatermark';
import { MatureBadge } from '#/ui/icons/cardBadges';
import { Icon } from '#/ui/icons/Icon';
import { formatNumber } from '#/ui/text/counts';
import { maskTextWithPlatform } from '#/ui/text/maskText';
import { colors } from '#/ui/theme/colors';
import { CardCover } from './CardCover';
import { type CardFilter, trackCardClick } from './trackCardClick';
import { useCreatorLink } from './useCreatorLink';

interface Props {
  item: StoryInfo;
  /** Size and margins. */
  style?: StyleProp<ViewStyle>;
  /** Where the card is shown, for the analytics. */
  fromScreen?: string;
  logparams: CardFilter;
  recommendTracking?: RecommendTracking;
  /** The cover is seen, or will never be. */
  onCoverDisplayReady?: () => void;
}

/** A story with several characters, beside the cards of single ones. Its sizes are the same on every screen. */
export function HomeStoryCard({
  item,
  style,
  fromScreen,
  logparams,
  recommendTracking,
  onCoverDisplayReady,
}: Props) {
  const { t, language } = useTranslation();
  const { toChatPage } = useChatNavigation();
  const openCreator = useCreatorLink();
  const title = maskTextWithPlatform(item.title);

  const open = () => {
    if (recommendTracking) trackHomeRecommendClick(recommendTracking, normalizeLanguageCode(language));
    // The feed never says that a story is translated.
    const profile = { ...profileOfStory(item), is_translated: false };
    getChatPreloadCache(item.story_id).getState().setChatPreloadData(profile);
    toChatPage(item.story_id, false, undefined, undefined, undefined, recommendTracking, undefined, 'home');
    trackCardClick({
      scene: fromScreen,
      characterId: item.story_id,
      creatorId: item.creator_id,
      nsfw: item.nsfw,
      isStory: true,
      filter: logparams,
    });
  };

  return (
    <View style={[styles.card, { backgroundColor: item.img_primary_color || '#2A2A2A' }, style]}>
      <CardCover
        id={item.story_id}
        imageUrl={item.image_url}
        animatedImageUrl={item.animated_image_url}
        onDisplayReady={onCoverDisplayReady}
      />
      <View style={styles.top}>
        <View style={styles.pill}>
          <Icon icon={Book} size={14} />
          <Text style={styles.pillText}>{t('Story')}</Text>
        </View>
        <Icon icon={Chat} size={16} />
        <Text style={styles.small}>{formatNumber(item.total_messages)}</Text>
        <View style={styles.space} />
        {item.nsfw && <MatureBadge width={36} height={20} />}
      </View>
      <View style={styles.bottom}>
        <CardWatermark tags={item.tags} tagIds={item.tag_ids} />
        <Text numberOfLines={1} style={styles.title}>
          {title}
        </Text>
        <Text numberOfLines={3} style={styles.summary}>
          {maskTextWithPlatform(inBrief(item.summary ?? ''))}
        </Text>
        <View style={item.creator_nickname ? styles.creator : styles.noCreator}>
          {!!item.creator_nickname && (
            <Text
              role="link"
              numberOfLines={1}
              onPress={() => openCreator(item.creator_id ?? '')}
              style={styles.small}
            >
              @{maskTextWithPlatform(item.creator_nickname)}
            </Text>
          )}
        </View>
      </View>
      <Pressable role="link" aria-label={title} onPress={open} style={styles.tapArea} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { borderRadius: 4, overflow: 'hidden' },
  top: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: 32,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 3,
    paddingRight: 8,
  },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    minHeight: 22,
    marginRight: 4,
    paddingLeft: 6,
    paddingRight: 10,
    borderTopRightRadius: 16,
    borderBottomRightRadius: 16,
    backgroundColor: colors.shade,
  },
  pillText: { color: colors.textSecondary, fontSize: 10 },
  space: { flex: 1 },
  bottom: { position: 'absolute', left: 10, right: 10, bottom: 0 },
  title: { color: colors.text, fontSize: 13, lineHeight: 18, fontWeight: '600' },
  summary: { marginTop: 2, color: colors.textFaint, fontSize: 11, lineHeight: 14 },
  creator: { height: 34, paddingBottom: 10, alignItems: 'flex-start', justifyContent: 'center' },
  noCreator: { height: 10 },
  small: { color: colors.text, fontSize: 12, lineHeight: 16 },
  tapArea: { position: 'absolute', top: 0, left: 0, right: 0, height: '85%' },
});

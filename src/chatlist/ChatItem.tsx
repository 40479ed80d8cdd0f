import { Image } from 'expo-image';
import { LinearGradient } from 'expo-linear-gradient';
import Chat from 'lucide-react-native/icons/message-circle';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import type { ChattedItem } from '#/chatdata/types';
import { useTranslation } from '#/i18n/useTranslation';
import { AnimatedCoverMedia } from '#/media/AnimatedCoverMedia';
import { isVideoAddress } from '#/media/isVideoAddress';
import { transformImage } from '#/media/transformImage';
import { isMulti } from '#/net/characterKinds';
import { opensByMenuKey } from '#/platform/keyboard/menuKey';
import { hapticsFeedback } from '#/ui/controls/haptics';
import { BadgeDot } from '#/ui/icons/BadgeDot';
import { Icon } from '#/ui/icons/Icon';
import { formatNumber } from '#/ui/text/counts';
import { maskTextWithPlatform } from '#/ui/text/maskText';
import { formatChatGridTime } from '#/ui/text/times';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { countMessages } from './countMessages';

const noChat = require('#/assets/images/chatlist/noChat.png');

/** Mature pictures, for who does not want to see them. */
const BLURRED = '?x-oss-process=image/blur,r_50,s_50';

interface Props {
  item: ChattedItem;
  onPress: (item: ChattedItem) => void;
  onLongPress: (item: ChattedItem) => void;
}

/** One chat of the map. It fills the place that it is given. */
export function ChatItem({ item, onPress, onLongPress }: Props) {
  const { t, language } = useTranslation();
  const isStory = item.item_type === 'story' || isMulti(item.character_type);
  return (
    <>
      <Pressable
        role="link"
        aria-label={item.item_name}
        onPress={() => onPress(item)}
        onLongPress={() => {
          hapticsFeedback();
          onLongPress(item);
        }}
        {...opensByMenuKey(() => onLongPress(item))}
        style={styles.card}
      >
        <Cover item={item} />
        <LinearGradient colors={['transparent', 'black']} style={styles.band}>
          <View style={styles.line}>
            <Text numberOfLines={1} style={styles.name}>
              {maskTextWithPlatform(item.item_name)}
            </Text>
            {isStory && <Text style={styles.story}>{t('Story')}</Text>}
          </View>
          <View style={styles.line}>
            <Icon icon={Chat} size={s(12)} color={colors.textSecondary} />
            <Text style={styles.fact}>{formatNumber(countMessages(item))}</Text>
            <View style={styles.divider} />
            <Text numberOfLines={1} style={[styles.fact, styles.time]}>
              {formatChatGridTime(item.latest_time * 1000, language)}
            </Text>
          </View>
        </LinearGradient>
      </Pressable>
      {item.is_push_message && !item.is_push_message_viewed && <BadgeDot style={styles.dot} />}
    </>
  );
}

function Cover({ item: { animated_image_url: moving, image_url = '', nsfw } }: { item: ChattedItem }) {
  const showsMature = useConfigPersistStore((state) => state.nsfw);
  if (moving && isVideoAddress(moving)) {
    return (
      <AnimatedCoverMedia
        animatedImageUrl={moving}
        imageUrl={image_url}
        transformUrl={transformImage}
        style={styles.cover}
      />
    );
  }
  const address = transformImage(moving || image_url);
  return (
    <Image
      source={address ? address + (nsfw && !showsMature ? BLURRED : '') : noChat}
      recyclingKey={image_url}
      placeholder={noChat}
      placeholderContentFit="cover"
      style={styles.cover}
    />
  );
}

/** Stands where a day has no chat. */
export const NoChatItem = () => (
  <View style={[styles.card, styles.none]}>
    <Image source={noChat} style={styles.cover} />
  </View>
);

const styles = ScaledSheet.create({
  card: { ...StyleSheet.absoluteFill, overflow: 'hidden', borderRadius: 4, backgroundColor: '#241A20' },
  // A mouse would pick the picture up instead of turning the row.
  cover: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  none: { borderRadius: 8, backgroundColor: colors.scrimDense },
  band: { position: 'absolute', left: 0, right: 0, bottom: 0, gap: 4, padding: 8, paddingTop: 28 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  name: { flexShrink: 1, color: colors.text, fontSize: 14, lineHeight: 18, fontWeight: '600' },
  story: {
    paddingHorizontal: 4,
    borderRadius: 4,
    color: colors.text,
    fontSize: 9,
    lineHeight: 14,
    backgroundColor: 'rgba(255, 255, 255, 0.25)',
  },
  fact: { color: colors.textSecondary, fontSize: 11, lineHeight: 14 },
  divider: { width: 1, height: 8, marginHorizontal: 2, backgroundColor: 'rgba(255, 255, 255, 0.3)' },
  time: { flexShrink: 1 },
  dot: { top: -4, right: -2, width: 8, height: 8 },
});

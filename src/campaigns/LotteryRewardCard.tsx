/*
 * Draws a small chip with an optional icon and one line of text, and can start the guide to the
 * lucky egg. The reward's code and a persisted flag decide together whether a timer runs. When it
 * fires, the card only emits an app event: it neither shows the guide nor sets the flag itself.
 */
import { Image } from 'expo-image';
import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useChatPersistStore } from '#/account/useChatPersistStore';
import { transformImageAuto } from '#/media/transformImage';
import { AppEventEmitter } from '#/platform/AppEventEmitter';
import { EASTER_CHAT_GIFT_CODES } from '#/relationship/gifts';
import { colors } from '#/ui/theme/colors';
import { textStyles } from '#/ui/theme/textStyles';

const GUIDE_DELAY_MS = 1500;

export interface LotteryReward {
  reward_code?: string;
  icon_url?: string;
  /** In its final wording. */
  msg?: string;
}

/** A gift that dropped while chatting. The first lucky egg calls for its guide. */
export function LotteryRewardCard({ data: { reward_code, icon_url, msg } }: { data: LotteryReward }) {
  const isExplained = useChatPersistStore((state) => state.hasShownEasterLuckyEggGuide);
  // The flag is subscribed to, so when it turns true during the wait this becomes false, and the
  // effect's cleanup cancels the pending event.
  const needsGuide = reward_code === EASTER_CHAT_GIFT_CODES.LUCKY_EGG && !isExplained;
  useEffect(() => {
    if (!needsGuide) return;
    const timer = setTimeout(() => AppEventEmitter.emit('SHOW_EASTER_LUCKY_EGG_GUIDE'), GUIDE_DELAY_MS);
    // A card that leaves within the 1.5 seconds emits nothing.
    return () => clearTimeout(timer);
  }, [needsGuide]);

  return (
    <View style={styles.chip}>
      {typeof icon_url === 'string' && !!icon_url && (
        <Image source={transformImageAuto(icon_url)} contentFit="contain" style={styles.icon} />
      )}
      <Text numberOfLines={1} style={styles.text}>
        {String(msg ?? '')}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  chip: {
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    height: 28,
    minWidth: 191,
    maxWidth: '100%',
    paddingHorizontal: 12,
    borderRadius: 23,
    backgroundColor: colors.shadeMedium,
  },
  icon: { width: 24, height: 24 },
  text: { ...textStyles.body, lineHeight: 20, flexShrink: 1 },
});

/*
 * Draws the two kinds of home banner: a finished poster, and a card composed from a picture, texts
 * and a button. Both return bare fragments that fill their parent, so the caller supplies the
 * sized box and handles the press. What they show is derived from the activity by the helpers of
 * `readActivity`. Both hand the event's window to one countdown, which keeps its ticking to
 * itself.
 */
import { Image } from 'expo-image';
import { LinearGradient } from 'expo-linear-gradient';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { ActivityInfo } from '#/campaigns/activityApi';
import { CountdownBoxes, useSecondsUntil } from '#/campaigns/Countdown';
import { useTranslation } from '#/i18n/useTranslation';
import { transformImage } from '#/media/transformImage';
import { pictureSource } from '#/platform/pictures/pictureSource';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import {
  buildHomeActivityBannerCardViewModel,
  type EventWindow,
  getLegacyEventWindow,
  getLegacyHomeBannerBackgroundUrl,
} from './readActivity';

/** The letters' places are fixed, as on a picture. */
const LARGEST_LETTERS = 1.2;

/** A poster that says everything itself, and the time that is left. */
export function DynamicBannerCardItem({ activity }: { activity: ActivityInfo }) {
  // The carousel prefetches the legacy picture through the same transform. If the two addresses
  // differed, the prefetched picture would be of no use here. Without an address the countdown is
  // still drawn.
  const address = transformImage(getLegacyHomeBannerBackgroundUrl(activity));
  return (
    <>
      {!!address && (
        <Image source={pictureSource(address)} cachePolicy="memory-disk" style={StyleSheet.absoluteFill} />
      )}
      <View style={styles.posterTime}>
        <RemainingTime {...getLegacyEventWindow(activity)} />
      </View>
    </>
  );
}

/** A card that is set here, in the user's language. */
export function DynamicBannerV2CardItem({
  activity,
  language,
}: {
  activity: ActivityInfo;
  /**
   * Chooses among the activity's own texts, while the fallback label goes through `t`.
   */
  language: string;
}) {
  const { t } = useTranslation();
  // The background's address is used just as the model gives it, and the prefetch relies on that
  // too.
  const { backgroundUrl, headerImageUrl, title, subtitle, eventWindow, ctaLabel, ctaColor, ctaImageUrl } =
    buildHomeActivityBannerCardViewModel(activity, language);
  // The title has two places. With a header picture it stands below in the copy; without one it
  // takes the picture's place, and a blank keeps its line in the copy so that the subtitle does
  // not move up. The pill prefers the given colour, even beneath a picture; a picture alone gets a
  // transparent ground, and with neither the default colour is used.
  return (
    <>
      {backgroundUrl ? (
        <Image source={backgroundUrl} style={StyleSheet.absoluteFill} />
      ) : (
        <LinearGradient
          colors={['#4A2B3A', '#1C1218']}
          start={[0, 0]}
          end={[1, 1]}
          style={StyleSheet.absoluteFill}
        />
      )}
      <View style={styles.hero}>
        {headerImageUrl ? (
          <Image source={headerImageUrl} contentFit="contain" style={styles.header} />
        ) : (
          <Text maxFontSizeMultiplier={LARGEST_LETTERS} numberOfLines={2} style={styles.title}>
            {title}
          </Text>
        )}
      </View>
      <View style={styles.copy}>
        <Text maxFontSizeMultiplier={LARGEST_LETTERS} numberOfLines={subtitle ? 3 : 4} style={styles.title}>
          {headerImageUrl ? title : ' '}
        </Text>
        {!!subtitle && (
          <Text maxFontSizeMultiplier={LARGEST_LETTERS} numberOfLines={1} style={styles.subtitle}>
            {subtitle}
          </Text>
        )}
      </View>
      <View style={styles.time}>
        <RemainingTime {...eventWindow} />
      </View>
      <View
        style={[
          styles.pill,
          { backgroundColor: ctaColor ?? (ctaImageUrl ? 'transparent' : colors.surfaceBright) },
        ]}
      >
        {ctaImageUrl && <Image source={ctaImageUrl} style={StyleSheet.absoluteFill} />}
        <Text maxFontSizeMultiplier={LARGEST_LETTERS} numberOfLines={1} style={styles.label}>
          {ctaLabel ?? t('View details')}
        </Text>
      </View>
    </>
  );
}

/** Only of an event that runs when the card is first drawn. A tick draws nothing but this. */
function RemainingTime({ start, end }: EventWindow) {
  // The initializer runs once per mount, so later renders keep the first choice. A missing start
  // or end, or a start still ahead, gives 0, which stands for no countdown.
  const [until] = useState(() => (start && end && start <= Date.now() ? end : 0));
  const seconds = useSecondsUntil(until);
  // The comparison yields false rather than the number 0, which React Native must not be given
  // outside a Text.
  return (
    seconds > 0 && (
      <CountdownBoxes isPadded seconds={seconds} boxStyle={styles.box} textStyle={styles.digits} />
    )
  );
}

/**
 * Fixed heights keep each band in place whatever its content. Before any scaling, the hero ends at
 * 112 (20 + 92), the copy runs from 128 to 208, the time from 228 to 250 and the pill from 260 to
 * 282.
 */
const band = (space: number, height: number) =>
  ({
    marginTop: space,
    height: height,
    marginHorizontal: 12,
    justifyContent: 'center',
  }) as const;

/**
 * The header's margin of -12 cancels the band's 12, so its picture may use the full width of the
 * card.
 */
const styles = ScaledSheet.create({
  posterTime: { position: 'absolute', left: 0, right: 0, bottom: 62 },
  hero: band(20, 92),
  header: { height: 72, marginHorizontal: -12 },
  copy: { ...band(16, 80), gap: 8 },
  time: band(20, 22),
  pill: {
    ...band(10, 22),
    alignSelf: 'center',
    maxWidth: 161,
    paddingHorizontal: 14,
    borderRadius: 11,
    overflow: 'hidden',
  },
  title: {
    color: colors.text,
    fontSize: 14,
    fontWeight: '700',
    textAlign: 'center',
    textShadowColor: colors.scrim,
    textShadowRadius: 4,
  },
  subtitle: { color: colors.textSecondary, fontSize: 11, textAlign: 'center' },
  label: { color: colors.text, fontSize: 12, fontWeight: '600' },
  box: { minWidth: 22, height: 18 },
  digits: { fontSize: 10 },
});

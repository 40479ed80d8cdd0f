import { Image } from 'expo-image';
import { LinearGradient } from 'expo-linear-gradient';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { ActivityInfo } from '#/campaigns/activityApi';
import { CountdownBoxes, useSecondsUntil } from '#/campaigns/Countdown';
import { useTranslation } from '#/i18n/useTranslation';
import { transformImage } from '#/media/transformImage';
import { getAppWindow } from '#/platform/drawing/appWindow';
import { pictureSource } from '#/platform/pictures/pictureSource';
import { colors } from '#/ui/theme/colors';
import { s } from '#/ui/theme/ScaledSheet';
import {
  buildHomeActivityBannerCardViewModel,
  type EventWindow,
  getLegacyEventWindow,
  getLegacyHomeBannerBackgroundUrl,
} from './readActivity';

/** One column of the feed. */
export const BANNER_WIDTH = (getAppWindow().width - 5) / 2;

/** Sizes are those of a card that is 185 points wide. */
const scaleBannerSize = (size: number) => (BANNER_WIDTH / 185) * size;

/** A poster that says everything itself, and the time that is left. */
export function DynamicBannerCardItem({ activity }: { activity: ActivityInfo }) {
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
  language: string;
}) {
  const { t } = useTranslation();
  const { backgroundUrl, headerImageUrl, title, subtitle, eventWindow, ctaLabel, ctaColor, ctaImageUrl } =
    buildHomeActivityBannerCardViewModel(activity, language);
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
          <Text numberOfLines={2} style={styles.title}>
            {title}
          </Text>
        )}
      </View>
      <View style={styles.copy}>
        <Text numberOfLines={subtitle ? 3 : 4} style={styles.title}>
          {headerImageUrl ? title : ' '}
        </Text>
        {!!subtitle && (
          <Text numberOfLines={1} style={styles.subtitle}>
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
        <Text numberOfLines={1} style={styles.label}>
          {ctaLabel ?? t('View details')}
        </Text>
      </View>
    </>
  );
}

/** Only of an event that runs when the card is first drawn. A tick draws nothing but this. */
function RemainingTime({ start, end }: EventWindow) {
  const [until] = useState(() => (start && end && start <= Date.now() ? end : 0));
  const seconds = useSecondsUntil(until);
  return (
    seconds > 0 && (
      <CountdownBoxes isPadded seconds={seconds} boxStyle={styles.box} textStyle={styles.digits} />
    )
  );
}

const band = (space: number, height: number) =>
  ({
    marginTop: scaleBannerSize(space),
    height: scaleBannerSize(height),
    marginHorizontal: scaleBannerSize(12),
    justifyContent: 'center',
  }) as const;

const styles = StyleSheet.create({
  posterTime: { position: 'absolute', left: 0, right: 0, bottom: s(62) },
  hero: band(20, 92),
  header: { height: scaleBannerSize(72), marginHorizontal: -scaleBannerSize(12) },
  copy: { ...band(16, 80), gap: scaleBannerSize(8) },
  time: band(20, 22),
  pill: {
    ...band(10, 22),
    alignSelf: 'center',
    maxWidth: scaleBannerSize(161),
    paddingHorizontal: scaleBannerSize(14),
    borderRadius: scaleBannerSize(11),
    overflow: 'hidden',
  },
  title: {
    color: colors.text,
    fontSize: scaleBannerSize(14),
    fontWeight: '700',
    textAlign: 'center',
    textShadowColor: colors.scrim,
    textShadowRadius: 4,
  },
  subtitle: { color: colors.textSecondary, fontSize: scaleBannerSize(11), textAlign: 'center' },
  label: { color: colors.text, fontSize: scaleBannerSize(12), fontWeight: '600' },
  box: { minWidth: scaleBannerSize(22), height: scaleBannerSize(18) },
  digits: { fontSize: scaleBannerSize(10) },
});

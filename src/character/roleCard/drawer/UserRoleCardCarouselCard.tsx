import { Image } from 'expo-image';
import UserRound from 'lucide-react-native/icons/user-round';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { GenderIcon } from '#/character/GenderIcon';
import { resolveRoleCardImageUri } from '#/character/roleCard/resolveRoleCardImageUri';
import { useTranslation } from '#/i18n/useTranslation';
import { pictureSource } from '#/platform/pictures/pictureSource';
import { snapCard } from '#/platform/touch/snapScroll';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import type { CarouselEntry } from './carouselEntries';
import { closenessOf, useCardStep } from './drawerLayout';

interface Props {
  entry: CarouselEntry;
  index: number;
  isCentred: boolean;
  offset: SharedValue<number>;
  hasRedDot: boolean;
  onPress: () => void;
}

export function UserRoleCardCarouselCard({ entry, index, isCentred, offset, hasRedDot, onPress }: Props) {
  const { t } = useTranslation();
  const step = useCardStep();
  const picture = resolveRoleCardImageUri(entry);
  const stacking = useAnimatedStyle(() => ({
    zIndex: Math.round(10 * closenessOf(index, offset.get(), step)),
  }));
  const growing = useAnimatedStyle(() => {
    const closeness = closenessOf(index, offset.get(), step);
    return { opacity: 0.72 + 0.28 * closeness, transform: [{ scale: 0.75 + 0.25 * closeness }] };
  });
  const fading = useAnimatedStyle(() => ({ opacity: closenessOf(index, offset.get(), step) }));

  return (
    <Animated.View style={[styles.place, { width: step }, snapCard, stacking]}>
      <Animated.View style={growing}>
        <Pressable
          role="button"
          aria-label={picture ? entry.nickname : `${entry.nickname}, ${t('Upload')}`}
          disabled={!isCentred}
          onPress={onPress}
          style={styles.circle}
        >
          {picture ? (
            <Image source={pictureSource(picture)} style={StyleSheet.absoluteFill} />
          ) : (
            <>
              <Icon icon={UserRound} size={s(48)} color={colors.textMuted} />
              <Text style={[styles.chip, styles.upload]}>{t('Upload')}</Text>
            </>
          )}
        </Pressable>
        {hasRedDot && <View style={styles.dot} />}
      </Animated.View>
      <Animated.View style={[styles.caption, { width: 1.44 * step }, fading]}>
        <Text numberOfLines={1} style={styles.name}>
          {entry.nickname}
        </Text>
        <View style={styles.chips}>
          <GenderIcon gender={entry.gender} />
          {!!entry.age && <Text style={styles.chip}>{entry.age}</Text>}
          {!!entry.label && (
            <Text numberOfLines={1} style={styles.chip}>
              {entry.label}
            </Text>
          )}
          {entry.make_default && <Text style={[styles.chip, styles.default]}>{t('Default')}</Text>}
        </View>
      </Animated.View>
    </Animated.View>
  );
}

const styles = ScaledSheet.create({
  place: { alignItems: 'center' },
  circle: {
    width: 128,
    height: 128,
    alignItems: 'center',
    paddingTop: 20,
    borderRadius: 64,
    overflow: 'hidden',
    backgroundColor: colors.surfaceHigh,
  },
  upload: { position: 'absolute', top: 74 },
  dot: {
    position: 'absolute',
    top: 10,
    right: 10,
    width: 12,
    height: 12,
    borderRadius: 6,
    backgroundColor: colors.errorText,
  },
  caption: { height: 56, marginTop: 12, gap: 8, pointerEvents: 'none' },
  name: { ...textStyles.heading, textAlign: 'center' },
  chips: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6 },
  chip: {
    maxWidth: 112,
    paddingHorizontal: 8,
    paddingVertical: 3,
    borderRadius: 10,
    fontSize: 12,
    color: colors.text,
    backgroundColor: colors.surfaceHigh,
  },
  default: { backgroundColor: '#B8561B' },
});

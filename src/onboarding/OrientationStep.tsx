import { Image, type ImageProps } from 'expo-image';
import { useEffect } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import Animated, {
  Easing,
  interpolateColor,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import type { TextKey } from '#/i18n/i18nKey';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { loginSoftIn } from '#/login/loginAnimations';
import { colors } from '#/ui/theme/colors';
import type { Orientation } from './starterPicksApi';

interface Option {
  key: Orientation;
  titleKey: TextKey;
  image: ImageProps['source'];
}

const options: Option[] = [
  {
    key: 'male',
    titleKey: i18nKey('Male'),
    image: require('#/assets/images/onboarding/orientation-male.png'),
  },
  {
    key: 'female',
    titleKey: i18nKey('Female'),
    image: require('#/assets/images/onboarding/orientation-female.png'),
  },
  {
    key: 'all',
    titleKey: i18nKey('Other gender'),
    image: require('#/assets/images/onboarding/orientation-other.png'),
  },
];

interface Props {
  selected: Orientation | null;
  onSelect: (key: Orientation) => void;
}

/** The first starter pick: whom the user is into. */
export function OrientationStep({ selected, onSelect }: Props) {
  return (
    <View role="radiogroup" style={styles.row}>
      {options.map((option, index) => (
        <OrientationOption
          key={option.key}
          option={option}
          index={index}
          isSelected={selected === option.key}
          onSelect={onSelect}
        />
      ))}
    </View>
  );
}

interface OptionProps {
  option: Option;
  index: number;
  isSelected: boolean;
  onSelect: (key: Orientation) => void;
}

function OrientationOption({ option, index, isSelected, onSelect }: OptionProps) {
  const { t } = useTranslation();
  const title = t(option.titleKey);
  const progress = useSharedValue(isSelected ? 1 : 0);
  useEffect(() => {
    progress.set(withTiming(isSelected ? 1 : 0, { duration: 220, easing: Easing.out(Easing.cubic) }));
  }, [progress, isSelected]);

  const card = useAnimatedStyle(() => ({
    // Put together by hand, it might end with an opacity of 1e-7, which a phone doesn't know for a number.
    borderColor: interpolateColor(progress.get(), [0, 1], ['transparent', 'white']),
    transform: [{ scale: 0.985 + 0.015 * progress.get() }],
  }));
  const label = useAnimatedStyle(() => ({ opacity: 0.3 + 0.7 * progress.get() }));
  const check = useAnimatedStyle(() => ({
    opacity: progress.get(),
    transform: [{ scale: 0.8 + 0.2 * progress.get() }],
  }));

  return (
    <Animated.View style={[styles.option, loginSoftIn(80 + 70 * index, 240, 10)]}>
      <Pressable
        role="radio"
        aria-checked={isSelected}
        aria-label={title}
        onPress={() => onSelect(option.key)}
        style={styles.press}
      >
        <Animated.View style={[styles.card, card]}>
          <Image source={option.image} alt="" contentFit="cover" style={StyleSheet.absoluteFill} />
        </Animated.View>
        <View style={styles.labelRow}>
          {isSelected && (
            <Animated.View style={check}>
              <Image
                source={require('#/assets/images/onboarding/orientation-selected.svg')}
                alt=""
                style={styles.check}
              />
            </Animated.View>
          )}
          <Animated.Text style={[styles.title, label]}>{title}</Animated.Text>
        </View>
      </Pressable>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 10, marginTop: 'auto', marginBottom: 'auto', paddingBottom: 12 },
  option: { flex: 1 },
  press: { gap: 8 },
  card: { aspectRatio: 92 / 163, borderWidth: 1, borderRadius: 8, overflow: 'hidden' },
  labelRow: { minHeight: 15, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4 },
  check: { width: 12, height: 12 },
  title: { fontSize: 12, lineHeight: 15, textAlign: 'center', color: colors.text },
});

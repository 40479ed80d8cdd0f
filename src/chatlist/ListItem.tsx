import { Text, View } from 'react-native';
import Animated, {
  type SharedValue,
  useAnimatedStyle,
  useDerivedValue,
  withTiming,
} from 'react-native-reanimated';
import type { ChattedItem } from '#/chatdata/types';
import { useTranslation } from '#/i18n/useTranslation';
import { useAppWindow } from '#/platform/drawing/appWindow';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { ChatItem, NoChatItem } from './ChatItem';
import { corridorPath, placeInCorridor } from './corridorPath';
import type { ChatDay } from './groupByDay';
import { WexlyCarousel } from './WexlyCarousel';

/** A shorter ring of cards would show its end. */
const FEWEST_CARDS = 5;

const keyOf = (item: ChattedItem | undefined, index: number): string =>
  item ? [item.item_type, item.item_id, item.chat_mode, item.latest_time, index].join(':') : String(index);

interface Props {
  day: ChatDay;
  /** 0 for the day that stands in front at first. */
  position: number;
  /** How far the days have come forward, below 0. */
  scrollY: SharedValue<number>;
  /** From one day to the next. */
  rowHeight: number;
  onPress: (item: ChattedItem) => void;
  onLongPress: (item: ChattedItem) => void;
}

/** One day of the map: its date over its chats. */
export function ListItem({ day, position, scrollY, rowHeight, onPress, onLongPress }: Props) {
  const { t } = useTranslation();
  const { width, height } = useAppWindow();
  const path = corridorPath(height);
  // On a short phone the days stand closer, and must not cover each other.
  const cardHeight = Math.min((0.48 * width) / 0.75, 1.15 * rowHeight);
  const cardWidth = 0.75 * cardHeight;

  /** Steps from the front. Three steps behind it, and one before it, a day is out of sight. */
  const step = useDerivedValue(() => Math.floor(scrollY.get() / rowHeight) + position);
  const place = useDerivedValue(() =>
    step.get() < -1 || step.get() > 3
      ? { scale: 0, translateX: 0, translateY: 0 }
      : placeInCorridor(Math.round(scrollY.get() + rowHeight * position), path),
  );
  const scale = useDerivedValue(() => place.get().scale);
  const placed = useAnimatedStyle(() => {
    const { scale, translateX, translateY } = place.get();
    return { transform: [{ scale }, { translateX }, { translateY }] };
  });
  const isFar = useDerivedValue(() => step.get() >= 2);
  const faded = useAnimatedStyle(() => ({ opacity: withTiming(isFar.get() ? 0 : 1) }));

  const fillers = Math.max(0, FEWEST_CARDS - day.items.length);
  return (
    <View style={[styles.day, { height: rowHeight }]}>
      <Animated.View style={placed}>
        <Animated.View style={[styles.title, faded]}>
          <Text role="heading" numberOfLines={1} style={styles.titleText}>
            {{ Today: t('Today'), Yesterday: t('Yesterday') }[day.title] ?? day.title}
          </Text>
        </Animated.View>
        <WexlyCarousel
          width={cardWidth}
          height={cardHeight}
          data={[...day.items, ...Array<undefined>(fillers).fill(undefined)]}
          keyExtractor={keyOf}
          renderItem={(item) =>
            item ? <ChatItem item={item} onPress={onPress} onLongPress={onLongPress} /> : <NoChatItem />
          }
          scale={scale}
        />
      </Animated.View>
    </View>
  );
}

const styles = ScaledSheet.create({
  day: { alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none' },
  title: { position: 'absolute', left: -40, right: -40, bottom: '100%', paddingBottom: 6 },
  titleText: { ...textStyles.body, lineHeight: 18, fontWeight: '600', textAlign: 'center' },
});

import { Image } from 'expo-image';
import { LinearGradient } from 'expo-linear-gradient';
import { useRef, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import Animated, { LinearTransition } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useLinger } from '#/lib/useLinger';
import { loginSoftIn } from '#/login/loginAnimations';
import { measureInAppWindow, useAppWindow, type WindowRect } from '#/platform/drawing/appWindow';
import { ImageSkeleton } from '#/ui/loading/ImageSkeleton';
import { Loading } from '#/ui/loading/Loading';
import { colors } from '#/ui/theme/colors';
import { getTagGridLayout, type TagGridLayout } from './getTagGridLayout';
import type { StarterPickTag } from './starterPicksApi';

export interface TagChoice {
  tagId: string;
  /** Its place in the grid. */
  index: number;
  imageUrl: string;
  /** Where the tapped card stands in the window, if that could be measured. */
  sourceRect: WindowRect | null;
}

interface Props {
  tags: StarterPickTag[];
  onSelectTag: (choice: TagChoice) => void;
  isLoading?: boolean;
  /** A tapped tag whose characters are not there yet. */
  pendingTagId?: string | null;
}

const placeholders: StarterPickTag[] = [0, 1, 2, 3, 4, 5].map((place) => ({
  tag_id: `loading-${place}`,
  tag_name: '',
  character_count: 0,
  image_url: '',
}));

/** The second starter pick: a tag, on the picture of one of its characters. */
export function TagSelectionStep({ tags, onSelectTag, isLoading = false, pendingTagId }: Props) {
  const layout = getTagGridLayout(useAppWindow().width);
  const { bottom } = useSafeAreaInsets();
  const { contentWidth, gap } = layout;
  // The tags come in over their placeholders, so that nothing is empty in between.
  const hasPlaceholders = useLinger(isLoading, 600);
  const grid = [styles.grid, { columnGap: gap }];
  const drawCards = (items: StarterPickTag[], loading: boolean) =>
    items.map((item, index) => (
      <TagCard
        key={item.tag_id}
        item={item}
        index={index}
        onSelectTag={onSelectTag}
        loading={loading}
        isPending={item.tag_id === pendingTagId}
        layout={layout}
      />
    ));
  return (
    <ScrollView
      showsVerticalScrollIndicator={false}
      style={[styles.list, { width: contentWidth }]}
      contentContainerStyle={{ paddingBottom: bottom + 24 }}
    >
      {hasPlaceholders && (
        <View aria-hidden style={[grid, !isLoading && styles.below]}>
          {drawCards(placeholders, true)}
        </View>
      )}
      {!isLoading && <View style={grid}>{drawCards(tags, false)}</View>}
    </ScrollView>
  );
}

interface CardProps {
  item: StarterPickTag;
  index: number;
  onSelectTag: (choice: TagChoice) => void;
  loading: boolean;
  isPending: boolean;
  layout: TagGridLayout;
}

function TagCard({ item, index, onSelectTag, loading, isPending, layout }: CardProps) {
  const { tag_id, tag_name, image_url } = item;
  const card = useRef<View>(null);
  // The place of the first moment: a card that moves later glides and does not come in again.
  const [entrance] = useState(() => loginSoftIn(110 + 50 * index, 240, 12));
  /** The address whose loading has ended, well or not. */
  const [loaded, setLoaded] = useState<string>();

  function choose() {
    let told = false;
    const tell = (sourceRect: WindowRect | null) => {
      if (told) return;
      told = true;
      onSelectTag({ tagId: tag_id, index, imageUrl: image_url, sourceRect });
    };
    measureInAppWindow(card.current, tell);
    // The choice counts even when the system gives no measures.
    setTimeout(() => tell(null), 50);
  }

  return (
    <Animated.View layout={LinearTransition} style={entrance}>
      <Pressable
        ref={card}
        role="button"
        aria-label={tag_name}
        disabled={loading}
        onPress={choose}
        style={[styles.card, { width: layout.cardWidth, height: layout.cardHeight }]}
      >
        <ImageSkeleton visible={loading || loaded !== image_url} />
        {!loading && (
          <>
            <Image
              source={image_url}
              alt=""
              contentFit="cover"
              transition={200}
              onLoad={() => setLoaded(image_url)}
              onError={() => setLoaded(image_url)}
              style={StyleSheet.absoluteFill}
            />
            <LinearGradient
              colors={['transparent', 'rgba(0, 0, 0, 0.72)']}
              style={[styles.band, { height: layout.overlayHeight }]}
            />
            <Text
              numberOfLines={1}
              style={[
                styles.name,
                { left: layout.sideInset, right: layout.sideInset, bottom: layout.bottomInset },
              ]}
            >
              {tag_name}
            </Text>
          </>
        )}
        {isPending && (
          // Seen only when the answer takes its time.
          <Animated.View style={[styles.waiting, loginSoftIn(250, 200, 0)]}>
            <Loading size={28} color={colors.text} />
          </Animated.View>
        )}
      </Pressable>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1, alignSelf: 'center' },
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 8 },
  below: { position: 'absolute', top: 0, left: 0, right: 0, pointerEvents: 'none' },
  card: { borderRadius: 12, overflow: 'hidden', backgroundColor: colors.panel },
  waiting: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.shadeMedium,
  },
  band: { position: 'absolute', left: 0, right: 0, bottom: -1 },
  name: { position: 'absolute', fontSize: 14, lineHeight: 20, fontWeight: '500', color: colors.text },
});

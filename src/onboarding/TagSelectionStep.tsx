import { Image } from 'expo-image';
import { LinearGradient } from 'expo-linear-gradient';
import { useRef, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, type View } from 'react-native';
import Animated, { LinearTransition } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { loginSoftIn } from '#/account/login/loginAnimations';
import { measureInAppWindow, useAppWindow, type WindowRect } from '#/platform/appWindow';
import { ImageSkeleton } from '#/ui/ImageSkeleton';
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
}

const placeholders: StarterPickTag[] = [0, 1, 2, 3, 4, 5].map((place) => ({
  tag_id: `loading-${place}`,
  tag_name: '',
  character_count: 0,
  image_url: '',
}));

/** The second starter pick: a tag, on the picture of one of its characters. */
export function TagSelectionStep({ tags, onSelectTag, isLoading = false }: Props) {
  const layout = getTagGridLayout(useAppWindow().width);
  const { bottom } = useSafeAreaInsets();
  const { contentWidth, gap } = layout;
  return (
    <ScrollView
      showsVerticalScrollIndicator={false}
      style={[styles.list, { width: contentWidth }]}
      contentContainerStyle={[styles.grid, { columnGap: gap, paddingBottom: bottom + 24 }]}
    >
      {(isLoading ? placeholders : tags).map((item, index) => (
        <TagCard
          key={item.tag_id}
          item={item}
          index={index}
          onSelectTag={onSelectTag}
          loading={isLoading}
          layout={layout}
        />
      ))}
    </ScrollView>
  );
}

interface CardProps {
  item: StarterPickTag;
  index: number;
  onSelectTag: (choice: TagChoice) => void;
  loading: boolean;
  layout: TagGridLayout;
}

function TagCard({ item, index, onSelectTag, loading, layout }: CardProps) {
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
        <ImageSkeleton visible={loading || loaded !== image_url} />
      </Pressable>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1, alignSelf: 'center' },
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 8 },
  card: { borderRadius: 12, overflow: 'hidden', backgroundColor: '#2A2A2A' },
  band: { position: 'absolute', left: 0, right: 0, bottom: -1 },
  name: { position: 'absolute', fontSize: 14, lineHeight: 20, fontWeight: '500', color: 'white' },
});

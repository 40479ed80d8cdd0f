import { Image } from 'expo-image';
import ZoomIn from 'lucide-react-native/icons/zoom-in';
import { useRef, useState } from 'react';
import { Pressable, ScrollView, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { GeneralMediaViewer } from '#/media/viewers/GeneralMediaViewer';
import { useAppWindow } from '#/platform/drawing/appWindow';
import { snapCard, snapRow } from '#/platform/touch/snapScroll';
import { IconButton } from '#/ui/controls/IconButton';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';

const WIDTH = 133;
const GAP = 32;
const STEP = s(WIDTH + GAP);
const DOUBLE_TAP_MS = 300;

interface Props {
  pictures: string[];
  /** Of the picture in the middle. */
  index: number;
  onIndex: (index: number) => void;
}

/** Pictures to leaf through. A double tap, or the button in a corner, shows one large. */
export function PictureStrip({ pictures, index, onIndex }: Props) {
  const { t } = useTranslation();
  const { width } = useAppWindow();
  const [zoomed, setZoomed] = useState<string>();
  const lastTap = useRef(0);

  function tap(picture: string) {
    const isSecond = Date.now() - lastTap.current < DOUBLE_TAP_MS;
    lastTap.current = isSecond ? 0 : Date.now();
    if (isSecond) setZoomed(picture);
  }

  const sheets = pictures.map((picture, place) => ({ picture, place }));
  return (
    <View style={styles.strip}>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        snapToInterval={STEP}
        decelerationRate="fast"
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) =>
          onIndex(Math.max(0, Math.min(Math.round(nativeEvent.contentOffset.x / STEP), pictures.length - 1)))
        }
        style={snapRow}
        contentContainerStyle={[styles.row, { paddingHorizontal: (width - s(WIDTH)) / 2 }]}
        testID="picture-strip"
      >
        {sheets.map(({ picture, place }) => (
          <View key={place} style={snapCard}>
            <Pressable accessible={false} tabIndex={-1} onPress={() => tap(picture)}>
              <Image source={picture} cachePolicy="memory-disk" style={styles.picture} />
            </Pressable>
            <IconButton
              icon={ZoomIn}
              label={t('Zoom')}
              size={s(24)}
              onPress={() => setZoomed(picture)}
              style={styles.zoom}
            />
          </View>
        ))}
      </ScrollView>
      {sheets.length > 1 && (
        <View style={styles.dots}>
          {sheets.map(({ place }) => (
            <View key={place} style={[styles.dot, place === index && styles.current]} />
          ))}
        </View>
      )}
      {!!zoomed && <GeneralMediaViewer visible mediaUrl={zoomed} onClose={() => setZoomed(undefined)} />}
    </View>
  );
}

const styles = ScaledSheet.create({
  strip: { marginBottom: 16 },
  row: { gap: GAP },
  picture: { width: WIDTH, height: 236, borderRadius: 12, backgroundColor: colors.surfaceHigh },
  zoom: { position: 'absolute', right: 6, bottom: 6, borderRadius: 12, backgroundColor: colors.shadeMedium },
  dots: { flexDirection: 'row', justifyContent: 'center', gap: 14, marginTop: 12 },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: colors.textFaint },
  current: { backgroundColor: colors.text },
});

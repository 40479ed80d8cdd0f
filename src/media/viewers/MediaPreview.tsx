import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { Mp4CoverPlayer } from '#/media/Mp4CoverPlayer';
import { useCachedVideo } from '#/media/useCachedVideo';
import { useAppWindow } from '#/platform/drawing/appWindow';

interface Props {
  url: string;
  /** Everything but "image" is played. */
  contentType?: string;
}

/** A picture, or a silent video that loops, fitted whole into its parent. */
export function FittedMedia({ url, contentType }: Props) {
  const isPicture = contentType === 'image';
  const { localUri } = useCachedVideo(url, { enabled: !isPicture });
  if (isPicture) return <Image source={url} contentFit="contain" style={StyleSheet.absoluteFill} />;
  return localUri && <Mp4CoverPlayer key={localUri} uri={localUri} contentFit="contain" />;
}

/** What a share sheet shows of a picture or video. */
export function MediaPreview(media: Props) {
  const { height } = useAppWindow();
  return (
    <View style={styles.space}>
      <View style={[styles.card, { height: height * 0.6 }]}>
        <FittedMedia {...media} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  space: {
    flex: 1,
    alignSelf: 'stretch',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 32,
    paddingTop: 90,
    paddingBottom: 24,
  },
  card: {
    width: '100%',
    maxWidth: 300,
    maxHeight: '100%',
    boxShadow: '0 4px 8px rgba(0, 0, 0, 0.3)',
  },
});

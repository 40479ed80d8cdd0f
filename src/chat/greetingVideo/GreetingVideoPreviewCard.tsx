import { Image } from 'expo-image';
import { Pressable, StyleSheet } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { transformImage } from '#/media/transformImage';
import { PlaySign } from '#/media/viewers/PlaySign';
import { vibrate } from '#/ui/controls/haptics';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { useGreetingVideo } from './useGreetingVideo';
import { useGreetingVideoStore } from './useGreetingVideoStore';

/** Under the text of a greeting that has a video. */
export function GreetingVideoPreviewCard({ chatKey }: { chatKey: string }) {
  const { t } = useTranslation();
  const video = useGreetingVideo(chatKey);
  if (!video) return null;
  const { video_url, cover_url } = video;

  function play() {
    vibrate('Light');
    useGreetingVideoStore.getState().showVideo(video_url, cover_url);
  }

  return (
    <Pressable role="button" aria-label={t('Play')} onPress={play} style={styles.card}>
      {cover_url?.trim() ? (
        <Image source={transformImage(cover_url)} style={StyleSheet.absoluteFill} />
      ) : null}
      <PlaySign size={32} />
    </Pressable>
  );
}

const styles = ScaledSheet.create({
  card: {
    width: 153,
    height: 251,
    marginTop: 8,
    borderRadius: 8,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'black',
  },
});

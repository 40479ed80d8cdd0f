import { useVideoPlayer } from 'expo-video';
import Trash from 'lucide-react-native/icons/trash';
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { AddBox } from '#/create/pieces/AddBox';
import { formStyles } from '#/create/pieces/formStyles';
import { RoundButton } from '#/create/pieces/RoundButton';
import { usePageStore } from '#/create/useCreatePage';
import { useTranslation } from '#/i18n/useTranslation';
import { useFields } from '#/lib/useFields';
import { VideoSurface } from '#/platform/pictures/VideoSurface';
import { Loading } from '#/ui/loading/Loading';
import { colors } from '#/ui/theme/colors';
import { IntroVideoPreview } from './IntroVideoPreview';
import { handleRemoveGreetingVideo, handleSelectGreetingVideo } from './introVideo';

export function IntroVideoBox() {
  const { t } = useTranslation();
  const store = usePageStore();
  const { greetingVideoUri: uri, greetingVideoUploading } = useFields(
    store,
    'greetingVideoUri',
    'greetingVideoUploading',
  );
  return (
    <AddBox
      hint={`${t('Upload Character Intro Video (Optional)')}\n${t('Maximum size: 100MB')}`}
      onAdd={() => handleSelectGreetingVideo(store)}
      style={styles.box}
    >
      {uri && (
        <>
          <Thumbnail key={uri} uri={uri} isUploading={greetingVideoUploading} />
          <RoundButton
            icon={Trash}
            label={t('Remove video')}
            size={28}
            onPress={() => handleRemoveGreetingVideo(store)}
            style={formStyles.topRight}
          />
        </>
      )}
    </AddBox>
  );
}

function Thumbnail({ uri, isUploading }: { uri: string; isUploading: boolean }) {
  const { t } = useTranslation();
  const player = useVideoPlayer(uri);
  const [isOpen, setIsOpen] = useState(false);
  return (
    <View style={styles.thumbnail}>
      <VideoSurface player={player} contentFit="cover" style={styles.video} />
      <Pressable
        role="button"
        aria-label={t('Play video')}
        onPress={() => setIsOpen(true)}
        style={isUploading ? formStyles.veil : StyleSheet.absoluteFill}
      >
        {isUploading && <Loading size={30} />}
      </Pressable>
      {isOpen && <IntroVideoPreview uri={uri} onClose={() => setIsOpen(false)} />}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { height: 204, marginTop: 10 },
  thumbnail: { width: 114, height: 180, borderRadius: 8, overflow: 'hidden', backgroundColor: colors.shade },
  video: { width: '100%', height: '100%' },
});

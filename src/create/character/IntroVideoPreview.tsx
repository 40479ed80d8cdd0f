import { LinearGradient } from 'expo-linear-gradient';
import { useVideoPlayer } from 'expo-video';
import Play from 'lucide-react-native/icons/play';
import X from 'lucide-react-native/icons/x';
import { Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { RoundButton } from '#/create/pieces/RoundButton';
import { useTranslation } from '#/i18n/useTranslation';
import { usePlayToggle } from '#/media/usePlayWhileSeen';
import { VideoSurface } from '#/platform/pictures/VideoSurface';
import { Icon } from '#/ui/icons/Icon';
import { ModalWindow } from '#/ui/overlays/ModalWindow';
import { colors } from '#/ui/theme/colors';

interface Props {
  uri: string;
  onClose: () => void;
}

/** The video over the whole screen, from its start and in a loop. */
export function IntroVideoPreview(props: Props) {
  const { t } = useTranslation();
  return (
    <ModalWindow open onRequestClose={props.onClose} aria-label={t('Preview')}>
      <Screen {...props} />
    </ModalWindow>
  );
}

function Screen({ uri, onClose }: Props) {
  const { t } = useTranslation();
  const { top } = useSafeAreaInsets();
  const player = useVideoPlayer(uri, (created) => {
    created.loop = true;
  });
  const { isPaused, toggle } = usePlayToggle(player);

  return (
    <View style={styles.screen}>
      <VideoSurface player={player} contentFit="cover" style={styles.video} />
      <LinearGradient colors={[colors.scrim, 'transparent']} style={[styles.shade, styles.above]} />
      <LinearGradient colors={['transparent', colors.scrim]} style={[styles.shade, styles.below]} />
      <Pressable
        role="button"
        aria-label={t(isPaused ? 'Play' : 'Pause')}
        onPress={toggle}
        style={styles.toggle}
      >
        {isPaused && <Icon icon={Play} size={64} isFilled />}
      </Pressable>
      <RoundButton
        icon={X}
        label={t('Close')}
        size={40}
        onPress={onClose}
        style={[styles.close, { top: top + 20 }]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: 'black' },
  video: { width: '100%', height: '100%' },
  shade: { position: 'absolute', left: 0, right: 0 },
  above: { top: 0, height: 120 },
  below: { bottom: 0, height: 256 },
  toggle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  close: { position: 'absolute', right: 16 },
});

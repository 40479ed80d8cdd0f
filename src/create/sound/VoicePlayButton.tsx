import Play from 'lucide-react-native/icons/play';
import { useEffect } from 'react';
import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { Icon } from '#/ui/icons/Icon';
import { Loading } from '#/ui/loading/Loading';
import { colors } from '#/ui/theme/colors';
import { stopClip } from '#/voice/playback';
import { useCharacterVoice } from '#/voice/useCharacterVoice';
import { VoicePlayingIcon } from '#/voice/VoicePlayingIcon';
import { getVoicePreview, type VoiceListItem } from '#/voice/voiceApi';

interface Props {
  voice: VoiceListItem;
  speed?: number;
  style?: StyleProp<ViewStyle>;
}

/** Plays a sample of a voice. The app plays one clip at a time, so the buttons need not know of each other. */
export function VoicePlayButton({ voice: { voice_id, name }, speed = 1, style }: Props) {
  const { t } = useTranslation();
  const clipId = `preview:${voice_id}:${speed}`;
  const { isLoading, isPlaying, start, stop } = useCharacterVoice(
    clipId,
    voice_id,
    { voice_id, speed, pitch: 1 },
    () => getVoicePreview({ voice_id, speed }),
  );
  useEffect(() => () => stopClip(clipId), [clipId]);

  const sign = isPlaying ? <VoicePlayingIcon /> : <Icon icon={Play} size={13} isFilled />;
  return (
    <Pressable
      role="button"
      aria-label={`${t(isPlaying ? 'Stop' : 'Play')} ${name}`}
      aria-busy={isLoading}
      hitSlop={10}
      onPress={() => !isLoading && (isPlaying ? stop() : start())}
      style={[styles.button, style]}
    >
      {isLoading ? <Loading size={14} /> : sign}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    backgroundColor: colors.shade,
  },
});

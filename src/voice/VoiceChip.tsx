import { Pressable, Text } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { inSeries } from '#/platform/touch/quickTaps';
import { brighten, darken } from '#/ui/theme/colorMath';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { CardIconVoice } from './CardIconVoice';
import { VoicePlayingIcon } from './VoicePlayingIcon';

const USUAL_COLOR = '#BE5AF0';

interface Props {
  side: 'character' | 'user';
  seconds: number;
  clip: { isLoading: boolean; isPlaying: boolean; stop: () => unknown };
  onPlay: () => void;
  color?: string;
  textColor?: string;
}

/** The small pill on a bubble that plays it, and stops it. */
export function VoiceChip({ side, seconds, clip, onPlay, color, textColor }: Props) {
  const { t } = useTranslation();
  const { isLoading, isPlaying, stop } = clip;
  // In the chip's own colour its text could hardly be read.
  const ink = (textColor !== color && textColor) || darken(color || USUAL_COLOR, 5);
  const playLabel = side === 'user' ? t('Play recording') : t('Play Voice');
  return (
    <Pressable
      ref={inSeries('unasked')}
      role="button"
      aria-label={`${isPlaying ? t('Stop voice') : playLabel} ${seconds}"`}
      aria-busy={isLoading}
      hitSlop={10}
      onPress={() => {
        if (isPlaying) stop();
        else if (!isLoading) onPlay();
      }}
      style={[
        styles.chip,
        styles[side],
        { backgroundColor: brighten(color || USUAL_COLOR, 1.5) },
        isLoading && styles.loading,
      ]}
    >
      {isPlaying ? <VoicePlayingIcon size={s(13)} fill={ink} /> : <CardIconVoice size={s(13)} stroke={ink} />}
      <Text style={[styles.label, { color: ink }]}>{`${seconds}"`}</Text>
    </Pressable>
  );
}

const styles = ScaledSheet.create({
  chip: {
    minHeight: 22,
    paddingHorizontal: 8,
    borderRadius: 11,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
  },
  character: { borderBottomLeftRadius: 0 },
  user: { borderBottomRightRadius: 0 },
  loading: { opacity: 0.6 },
  label: { fontSize: 12, fontWeight: '500' },
});

/*
 * Shows a full-screen modal with a looping film, a countdown and a button for details. The parent
 * owns its visibility: presses only call back. The film is mounted only while the screen is seen;
 * it starts muted, gets its sound once that is allowed, and gives way to a painted title if it
 * fails. Film and countdown are components of their own, so their changes of state leave the rest
 * of the modal alone.
 */
import { useEventListener } from 'expo';
import { LinearGradient } from 'expo-linear-gradient';
import { useVideoPlayer, type VideoPlayer } from 'expo-video';
import X from 'lucide-react-native/icons/x';
import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { CountdownBoxes, useSecondsUntil } from '#/campaigns/Countdown';
import { serverKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { keepPlaying } from '#/media/usePlayWhileSeen';
import { getAppWindow } from '#/platform/drawing/appWindow';
import { VideoSurface } from '#/platform/pictures/VideoSurface';
import { allowSound } from '#/platform/sound/allowSound';
import { Icon } from '#/ui/icons/Icon';
import BaseModal from '#/ui/overlays/BaseModal';
import { colors } from '#/ui/theme/colors';
import { textStyles } from '#/ui/theme/textStyles';
import { useScreenSeen } from '#/ui/useScreenFocus';
import type { SplashPVConfig } from './useMayBallSplashPV';

/**
 * Read once as the module loads, like the style sheet below that depends on it. A window that
 * changes its size later moves nothing here.
 */
const { width, height } = getAppWindow();
const STAGE_WIDTH = Math.min(width, 375);

/** From `low` on a screen of 667 points to `high` on one of 812. On a lower one it moves up, to stay in reach. */
const getResponsiveTop = (low: number, high: number) =>
  height < 667 ? low - (667 - height) : low + (high - low) * Math.min((height - 667) / 145, 1);

interface Props {
  visible: boolean;
  /**
   * Its `id` is also the film's key: another splash gets a new player and forgets an earlier
   * failure.
   */
  config: SplashPVConfig;
  /**
   * Serves both the modal's own closing and the X button. The modal stays open until the parent
   * turns `visible` to false.
   */
  onClose: () => void;
  onViewDetails: () => void;
}

export function MayBallSplashPV({ visible, config, onClose, onViewDetails }: Props) {
  const { t } = useTranslation();
  // Leaving the screen unmounts the film and ends its playback. Coming back creates a new player,
  // muted again at first, and gives a failed film another try.
  const isSeen = useScreenSeen();
  return (
    <BaseModal
      open={visible}
      onClose={onClose}
      portalName="MayBallSplashPV"
      portalHostName="MayBallSplashPV"
      backgroundColor={colors.scrimDense}
      animationType="none"
      aria-label={t('May Ball')}
    >
      <View style={styles.stage}>
        <View style={styles.frame}>
          {isSeen && <Film key={config.id} uri={config.videoUrl} />}
          <LinearGradient
            colors={[colors.scrimDense, 'transparent', colors.scrimDense]}
            locations={[0, 0.44, 1]}
            style={StyleSheet.absoluteFill}
          />
        </View>
        <Pressable role="button" aria-label={t('Close')} hitSlop={8} onPress={onClose} style={styles.close}>
          <Icon icon={X} size={24} color={colors.text} />
        </Pressable>
        <View style={styles.countdown}>
          <Text style={styles.label}>{t('Event ends in:')}</Text>
          <TimeLeft end={config.eventEndAt} />
        </View>
        <Pressable role="button" onPress={onViewDetails} style={styles.action}>
          <Text numberOfLines={1} style={textStyles.heading}>
            {config.ctaText ? t(serverKey(config.ctaText)) : t('View Details')}
          </Text>
        </Pressable>
      </View>
    </BaseModal>
  );
}

/**
 * `end` is in epoch milliseconds and is 0 where the service names no end.
 */
function TimeLeft({ end }: { end: number }) {
  return <CountdownBoxes seconds={useSecondsUntil(end)} boxStyle={styles.box} textStyle={textStyles.body} />;
}

/**
 * Returns the cleanup for the effect that calls it, so sound and playback start and end together
 * with the player.
 */
function playAloud(player: VideoPlayer): () => void {
  // The film need not wait for this: it runs silently until the callback lifts the mute.
  const stopWaiting = allowSound(() => {
    player.muted = false;
  });
  const stopPlaying = keepPlaying(player);
  // Both have to end. A callback that came after unmounting would otherwise reach for a player
  // that is already released.
  return () => {
    stopWaiting();
    stopPlaying();
  };
}

function Film({ uri }: { uri: string }) {
  const { t } = useTranslation();
  // Never set back to false here; only a new mount of the film clears it.
  const [hasFailed, setFailed] = useState(false);
  // The setup runs when the player is created, before the effect below can unmute it. Starting
  // muted matters because browsers commonly refuse to autoplay with sound.
  const player = useVideoPlayer(uri, (created) => {
    created.loop = true;
    created.muted = true;
  });
  useEffect(() => playAloud(player), [player]);
  useEventListener(player, 'statusChange', ({ status }) => status === 'error' && setFailed(true));

  if (!hasFailed) {
    return <VideoSurface player={player} contentFit="cover" style={styles.video} />;
  }
  return (
    <LinearGradient colors={['#8E1B2C', '#12070A']} start={[0, 0]} end={[1, 1]} style={styles.fallback}>
      <Text style={styles.small}>{t('Moonlight')}</Text>
      <Text style={styles.large}>{t('Rendezvous')}</Text>
    </LinearGradient>
  );
}

/**
 * The countdown's top is 501 at a height of 667, 580 from 812 on, and 434 at 600 (501 - 67). The
 * button lies 74 points lower at any height, since both ranges span 79. Its width is 252 on a
 * stage of 375 and about 215 on one of 320.
 */
const styles = StyleSheet.create({
  stage: { flex: 1, width: STAGE_WIDTH, alignItems: 'center' },
  frame: { position: 'absolute', top: 96, width: '100%', height: 472, overflow: 'hidden' },
  video: { width: '100%', height: '100%' },
  fallback: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  small: { ...textStyles.large, letterSpacing: 4 },
  large: { ...textStyles.title, fontSize: 40 },
  close: {
    position: 'absolute',
    top: 56,
    right: 12,
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
  },
  countdown: {
    position: 'absolute',
    top: getResponsiveTop(501, 580),
    left: 40,
    right: 40,
    height: 50,
    justifyContent: 'space-between',
  },
  label: { ...textStyles.secondary, textAlign: 'center' },
  box: { minWidth: 40, height: 26, backgroundColor: colors.surfaceHigh },
  action: {
    position: 'absolute',
    top: getResponsiveTop(575, 654),
    width: Math.min(STAGE_WIDTH - 80, (252 * STAGE_WIDTH) / 375),
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 24,
    backgroundColor: colors.accent,
  },
});

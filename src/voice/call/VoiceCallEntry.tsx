import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { VectorAnimation } from '#/media/VectorAnimation';
import { whenIdle } from '#/platform/device/whenIdle';
import { Untouched } from '#/platform/touch/Untouched';
import { useIsGuideShown } from '#/ui/overlays/useGuideTurn';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { onceInActivity } from './activity';
import type { VoiceCallStatus } from './voiceCallApi';

const TIP_MS = 5000;

interface Props {
  status: VoiceCallStatus;
  onPress: () => void;
  /** Goes up whenever the user does something in the bar. */
  externalDismissToken: number;
}

/** The call button, with the days that calls are still free, and once a tip that says so. */
export function VoiceCallEntry({ status, onPress, externalDismissToken }: Props) {
  const { t } = useTranslation();
  /** What the tip tells of. */
  const [tipOf, setTipOf] = useState<VoiceCallStatus>();
  const mayTip = !useIsGuideShown() && externalDismissToken === 0;
  useEffect(() => {
    if (!mayTip) return;
    // What goes before it comes only once the chat stands.
    return whenIdle(() => {
      if (onceInActivity('tip_seen', status)) setTipOf(status);
    });
  }, [mayTip, status]);
  const isTipShown = mayTip && tipOf === status;
  useEffect(() => {
    if (!isTipShown) return;
    const timer = setTimeout(() => setTipOf(undefined), TIP_MS);
    return () => clearTimeout(timer);
  }, [isTipShown]);
  const days = status.activity_remaining_days;

  return (
    <View style={styles.entry}>
      <Pressable
        role="button"
        aria-label={t('Voice call')}
        onPress={onPress}
        style={({ pressed }) => [styles.button, pressed && styles.pressed]}
      >
        <VectorAnimation source="CallButtonAnimation" autoPlay loop={false} style={StyleSheet.absoluteFill} />
      </Pressable>
      {typeof days === 'number' && days > 0 && (
        <Untouched style={styles.badgePlace}>
          <Text numberOfLines={1} style={styles.badge}>
            {t('voice_call_activity_day_badge', { days })}
          </Text>
        </Untouched>
      )}
      {isTipShown && (
        <View style={styles.tip}>
          <View style={styles.arrow} />
          <Text numberOfLines={1} style={styles.tipText}>
            {t('voice_call_tip_bubble_text')}
          </Text>
        </View>
      )}
    </View>
  );
}

const styles = ScaledSheet.create({
  entry: { marginRight: 8, zIndex: 1 },
  button: { width: 40, height: 40, alignItems: 'center' },
  pressed: { opacity: 0.8 },
  badgePlace: { position: 'absolute', top: -5, alignSelf: 'center' },
  badge: {
    paddingHorizontal: 3,
    borderRadius: 6,
    fontSize: 8,
    lineHeight: 12,
    color: '#C62828',
    backgroundColor: 'white',
  },
  tip: {
    position: 'absolute',
    bottom: 50,
    width: 260,
    paddingVertical: 10,
    // The longest languages just fit.
    paddingHorizontal: 4,
    borderRadius: 8,
    backgroundColor: colors.panel,
    pointerEvents: 'none',
  },
  arrow: {
    position: 'absolute',
    left: 15,
    bottom: -5,
    width: 10,
    height: 10,
    backgroundColor: colors.panel,
    transform: [{ rotate: '45deg' }],
  },
  tipText: { color: colors.text, fontSize: 12, textAlign: 'center' },
});

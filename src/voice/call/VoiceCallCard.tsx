import dayjs from 'dayjs';
import { LinearGradient } from 'expo-linear-gradient';
import X from 'lucide-react-native/icons/x';
import { Fragment, useEffect, useState } from 'react';
import { Keyboard, Pressable, Text, TextInput, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { useOneAtATime } from '#/lib/useOneAtATime';
import { useKeyboard } from '#/platform/keyboard/useKeyboard';
import { useUserStore } from '#/stores/useUserStore';
import { IconButton } from '#/ui/controls/IconButton';
import { Backdrop } from '#/ui/overlays/Backdrop';
import { ModalWindow } from '#/ui/overlays/ModalWindow';
import { formatDigits } from '#/ui/text/times';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { showToast } from '#/ui/toasts/showToast';
import { ToastHost } from '#/ui/toasts/ToastHost';
import { submitVoiceCallFeedback, type VoiceCallStatus } from './voiceCallApi';

export type CardContent = { kind: 'first_call' } | { kind: 'call_ended'; callId?: string };

interface Props {
  content: CardContent;
  open: boolean;
  status?: VoiceCallStatus;
  onCall: () => void;
  onClose: () => void;
}

/** Tells of the free calls before the first one, and asks how the first of a day was. */
export function VoiceCallCard({ content, open, status = {}, onCall, onClose }: Props) {
  const { t } = useTranslation();
  const { keyboardHeight } = useKeyboard();
  return (
    <ModalWindow open={open} onRequestClose={onClose} front={<ToastHost />} aria-label={t('Voice call')}>
      <Backdrop color="rgba(0, 0, 0, 0.55)" onPress={Keyboard.dismiss} />
      <View style={[styles.screen, { paddingBottom: keyboardHeight }]}>
        <LinearGradient
          colors={['#2F312B', '#392626', '#3A2A3B']}
          start={[0, 0]}
          end={[1, 1]}
          style={styles.card}
        >
          {content.kind === 'first_call' ? (
            <Invitation status={status} onCall={onCall} />
          ) : (
            <Feedback callId={content.callId} onDone={onClose} />
          )}
          <IconButton icon={X} label={t('Close')} size={24} onPress={onClose} style={styles.close} />
        </LinearGradient>
      </View>
    </ModalWindow>
  );
}

const formatActivityDate = (seconds: number | undefined, language: string) =>
  seconds ? formatDigits(dayjs.unix(seconds), 'MM.DD', language) : '--';

function Invitation({ status, onCall }: { status: VoiceCallStatus; onCall: () => void }) {
  const { t, language } = useTranslation();
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    const timer = setInterval(() => setNow(Date.now()), 1000);
    return () => clearInterval(timer);
  }, []);
  const start = formatActivityDate(status.activity_start_at, language);
  const end = formatActivityDate(status.activity_end_at, language);
  const left = Math.max(0, (status.activity_end_at ?? 0) - Math.floor(now / 1000));
  const countdown = {
    days: t('voice_call_countdown_day_short', { value: Math.floor(left / 86_400) }),
    hours: t('voice_call_countdown_hour_short', { value: Math.floor(left / 3600) % 24 }),
    minutes: t('voice_call_countdown_minute_short', { value: Math.floor(left / 60) % 60 }),
    seconds: t('voice_call_countdown_second_short', { value: left % 60 }),
  };
  return (
    <>
      <Text style={styles.headline}>{t('voice_call_activity_window_title', { start, end })}</Text>
      <Text style={styles.headline}>
        {t('voice_call_activity_window_subtitle', { start_date: start, end_date: end })}
      </Text>
      <View style={styles.countdown}>
        {Object.entries(countdown).map(([unit, text]) => (
          <Fragment key={unit}>
            {unit !== 'days' && <Text style={styles.digits}>:</Text>}
            <Text style={[styles.digits, styles.chip]}>{text}</Text>
          </Fragment>
        ))}
      </View>
      <CardButton label={t('voice_call_try_now')} onPress={onCall} />
    </>
  );
}

function Feedback({ callId, onDone }: { callId?: string; onDone: () => void }) {
  const { t } = useTranslation();
  const [text, setText] = useState('');
  const [, start] = useOneAtATime();

  async function submit(isAwaited: () => boolean) {
    const content = text.trim();
    if (!content) return onDone();
    const region = useUserStore.getState().regCountry || 'unknown';
    try {
      await submitVoiceCallFeedback({ region, content, call_id: callId });
      if (isAwaited()) onDone();
      showToast({ type: 'success', text2: t('voice_call_feedback_success_toast') });
    } catch {
      showToast({ type: 'error', text2: t('voice_call_feedback_failed_toast'), topOffset: 100 });
    }
  }

  return (
    <>
      <Text style={styles.headline}>{t('voice_call_ended')}</Text>
      <TextInput
        multiline
        value={text}
        onChangeText={setText}
        placeholder={t('voice_call_feedback_placeholder')}
        placeholderTextColor={colors.textMuted}
        style={styles.box}
      />
      <CardButton label="OK" onPress={() => start(submit)} />
    </>
  );
}

const CardButton = ({ label, onPress }: { label: string; onPress: () => void }) => (
  <Pressable role="button" onPress={onPress} style={styles.button}>
    <Text style={styles.headline}>{label}</Text>
  </Pressable>
);

const styles = ScaledSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none' },
  card: {
    width: 311,
    minHeight: 208,
    paddingTop: 36,
    paddingBottom: 24,
    borderRadius: 12,
    alignItems: 'center',
  },
  close: { position: 'absolute', top: 12, right: 12 },
  headline: { ...textStyles.large, lineHeight: 28, paddingHorizontal: 8, textAlign: 'center' },
  countdown: { marginTop: 10, flexDirection: 'row', gap: 8 },
  digits: { color: colors.text, fontSize: 12, lineHeight: 20, textAlign: 'center' },
  chip: { minWidth: 30, borderRadius: 4, backgroundColor: colors.shade },
  box: {
    ...textStyles.small,
    width: 279,
    height: 80,
    marginTop: 16,
    padding: 10,
    borderRadius: 8,
    backgroundColor: colors.shade,
    textAlignVertical: 'top',
  },
  button: {
    width: 263,
    height: 44,
    marginTop: 18,
    borderRadius: 48,
    justifyContent: 'center',
    backgroundColor: '#A44D48',
  },
});

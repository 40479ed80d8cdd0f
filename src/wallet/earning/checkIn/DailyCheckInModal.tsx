import X from 'lucide-react-native/icons/x';
import { useState } from 'react';
import { Text, View } from 'react-native';
import { sendEvent } from '#/analytics/sendEvent';
import { useChatStore } from '#/chatdata/state/useChatStore';
import { useTranslation } from '#/i18n/useTranslation';
import { useLinger } from '#/lib/useLinger';
import { useUserStore } from '#/stores/useUserStore';
import { IconButton } from '#/ui/controls/IconButton';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { ModalWindow } from '#/ui/overlays/ModalWindow';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { WarmGradient } from '#/ui/theme/WarmGradient';
import { showToast } from '#/ui/toasts/showToast';
import { ToastHost } from '#/ui/toasts/ToastHost';
import { look } from '#/wallet/look';
import { DayCell, useWeekRewards } from './DayCell';
import { daysDone, progressOf, replaceCheckinTotalGemCount } from './firstWeek';
import { useCheckIn, useNewUserCheckInInfo } from './useCheckIn';
import { useNotificationPermission } from './useNotificationPermission';

const FADE_MS = 250;
/** The check-in after which the user is asked for a rating. */
const RATING_DAY = 3;

interface Props {
  visible: boolean;
  onClose: () => void;
}

/** A new user's check-in, with the seven days. Each opening starts afresh. */
export default function DailyCheckInModal(props: Props) {
  const isDrawn = useLinger(props.visible, FADE_MS);
  return isDrawn ? <Popup {...props} /> : null;
}

function Popup({ visible, onClose }: Props) {
  const { t } = useTranslation();
  const info = useNewUserCheckInInfo();
  const { rewards, total } = useWeekRewards();
  const permission = useNotificationPermission();

  // The first reply decides: the popup stays when the seventh check-in has ended the task.
  const [hadTask, setHadTask] = useState<boolean>();
  if (info && hadTask === undefined) setHadTask(!!info.is_new_user_check_in);

  // The service may count a check-in late: until then, ours stands.
  const [ownDays, setOwnDays] = useState(0);
  const progress =
    daysDone(info) < ownDays ? { todayIndex: ownDays - 1, canCheckIn: false } : progressOf(info);
  const { checkIn, isCheckingIn } = useCheckIn({
    quest: 'starter',
    isOffered: visible && !!hadTask,
    gems: info?.give_gem_count ?? rewards[progress.todayIndex]!,
  });

  function celebrate(isDone: boolean) {
    if (!isDone) return;
    const days = daysDone(info) + 1;
    setOwnDays(days);
    showToast({ type: 'success', text2: t('Check-in successful!') });
    if (days === RATING_DAY) useChatStore.getState().setShowRatingModalAfterLike(true);
  }

  function askForReminder() {
    const { userId } = useUserStore.getState();
    sendEvent('push_toggle_click', { user_id: userId, source: 'checkin_modal', push_status: 'off' });
    permission.letUserGrant();
  }

  function button() {
    if (progress.canCheckIn) {
      return {
        text: t('Daily Check-in'),
        disabled: !info,
        loading: isCheckingIn,
        onPress: () => checkIn(celebrate),
      };
    }
    return permission.isGranted
      ? { text: t('Checked In'), disabled: true }
      : { text: t('Notify me tomorrow'), onPress: askForReminder };
  }

  const days = (...indexes: number[]) => (
    <View style={styles.days}>
      {indexes.map((index) => (
        <DayCell key={index} form={index === 6 ? 'wide' : 'large'} index={index} {...progress} />
      ))}
    </View>
  );

  return (
    <ModalWindow
      open={visible && hadTask !== false}
      onRequestClose={onClose}
      front={<ToastHost />}
      aria-label={t('New user bonus')}
    >
      <View style={styles.screen}>
        <View style={styles.panel}>
          <WarmGradient />
          <Text role="heading" style={styles.title}>
            {t('New user bonus')}
          </Text>
          <Text style={[look.paragraph, styles.centred]}>
            {replaceCheckinTotalGemCount(t('Check in for 7 consecutive days to earn 490 Gems!'), total)}
          </Text>
          {days(0, 1, 2, 3)}
          {days(4, 5, 6)}
          <WexlyButton {...button()} style={styles.button} textStyle={look.buttonText} />
          <IconButton icon={X} label={t('Close')} onPress={onClose} style={styles.close} />
        </View>
        <Text style={[look.note, styles.centred]}>
          🔔 {t('Click to check in and get gems, the event will disappear after interruption')}
        </Text>
      </View>
    </ModalWindow>
  );
}

const styles = ScaledSheet.create({
  screen: { flex: 1, justifyContent: 'center', gap: 14, padding: 26, backgroundColor: colors.scrimDense },
  panel: { gap: 8, padding: 18, paddingTop: 26, borderRadius: 18, overflow: 'hidden' },
  title: { color: colors.text, fontSize: 22, fontWeight: '700', textAlign: 'center' },
  centred: { marginBottom: 8, paddingHorizontal: 12, textAlign: 'center' },
  days: { flexDirection: 'row', gap: 8 },
  button: { marginTop: 10 },
  close: { position: 'absolute', top: 6, right: 6 },
});

import { LinearGradient } from 'expo-linear-gradient';
import Flower from 'lucide-react-native/icons/flower';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { trackQuestClick } from '#/analytics/questEvents';
import { useMayBallActivityActive } from '#/campaigns/ball/useMayBallActivityActive';
import { useTranslation } from '#/i18n/useTranslation';
import { useUserStore } from '#/stores/useUserStore';
import { Icon } from '#/ui/icons/Icon';
import { s } from '#/ui/theme/ScaledSheet';
import DailyRewardModal from '#/wallet/DailyRewardModal';
import { MissionCard } from '#/wallet/earning/MissionCard';
import { getNewUserFirstCheckinGemCount } from './firstWeek';
import { useCheckIn, useCheckInInfo } from './useCheckIn';

const CHECKIN_GEM_AMOUNT = 50;
const MAY_BALL_FLOWERS = 10;

export function DailyCheckInRow() {
  const { t } = useTranslation();
  const info = useCheckInInfo();
  const gems = useUserStore((state) => getNewUserFirstCheckinGemCount(state.checkinRewardInfo));
  const isMayBall = useMayBallActivityActive();
  const [isOpen, setOpen] = useState(false);
  const { checkIn, isCheckingIn } = useCheckIn({
    quest: 'daily',
    isOffered: isOpen,
    gems: info?.give_gem_count ?? CHECKIN_GEM_AMOUNT,
  });

  return (
    <>
      <MissionCard
        title={t('Daily Check-In')}
        description={t(
          isMayBall ? 'Check in daily to earn Wexly Gems and flowers!' : 'Check in daily to earn Wexly Gems!',
        )}
        ground={isMayBall && <Blossom />}
        gemsAmount={gems}
        buttonText={t('Check In')}
        isClaimed={info?.has_checkin_today}
        onPress={() => {
          trackQuestClick('daily');
          setOpen(true);
        }}
      />
      <DailyRewardModal
        open={isOpen}
        onClose={() => setOpen(false)}
        gemsNum={gems}
        flowerNum={isMayBall ? MAY_BALL_FLOWERS : 0}
        isCheckingIn={isCheckingIn}
        onCheckIn={() => checkIn(() => setOpen(false))}
      />
    </>
  );
}

const Blossom = () => (
  <LinearGradient
    colors={['#FF8FB840', '#B58CFF26']}
    start={{ x: 0, y: 0 }}
    end={{ x: 1, y: 1 }}
    style={styles.blossom}
  >
    <Icon icon={Flower} size={s(120)} color="#FFD9E81F" />
  </LinearGradient>
);

const styles = StyleSheet.create({
  blossom: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});

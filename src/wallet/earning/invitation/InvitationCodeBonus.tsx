import { useState } from 'react';
import { Text, View } from 'react-native';
import { mutate } from 'swr';
import { trackQuestClick, trackQuestCompleted } from '#/analytics/questEvents';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { useAskedAnew } from '#/lib/useAskedAnew';
import { useOneAtATime } from '#/lib/useOneAtATime';
import { useUserStore } from '#/stores/useUserStore';
import { WexlyInput } from '#/ui/controls/WexlyInput';
import { GemIcon } from '#/ui/icons/GemIcon';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { showToast } from '#/ui/toasts/showToast';
import { toastFailure } from '#/ui/toasts/toastFailure';
import { claimInvitationGems } from '#/wallet/claimInvitationGems';
import DailyRewardModal from '#/wallet/DailyRewardModal';
import { MissionButton } from '#/wallet/earning/MissionCard';
import { look } from '#/wallet/look';
import { useSubscribeState } from '#/wallet/useSubscribeState';
import { refreshWallet } from '#/wallet/useUserWallet';
import { getCheckInvitationCode, hasInvitationGemUrl } from '#/wallet/walletApi';
import { Countdown } from './Countdown';

const OPEN_FOR_MS = 48 * 3600 * 1000;
const CODE_LENGTHS = [6, 8];

/** Where a new user enters somebody's code. */
export default function InvitationCodeBonus({ onClaiming }: { onClaiming: () => void }) {
  const { t } = useTranslation();
  // A user's id is the time of registration in nanoseconds.
  const registeredAt = useUserStore((state) => Math.floor(Number(state.userId) / 1e6));
  const isClaimed = useSubscribeState((state) => state.userHasInvitationGem);
  const [text, setText] = useState('');
  const { data: check } = useAskedAnew(CODE_LENGTHS.includes(text.length) && text, getCheckInvitationCode, {
    onSuccess({ is_valid }) {
      if (!is_valid) showToast({ type: 'error', text2: t('Invalid invitation code') });
    },
  });
  const gems = check?.bonus_gem_num ?? 50;
  const [isTooLate, setTooLate] = useState(false);
  const [isOpen, setOpen] = useState(false);
  const [isClaiming, start] = useOneAtATime();
  const isLocked = isClaimed || isTooLate;

  async function claim() {
    onClaiming();
    await claimInvitationGems(text).then(
      (given) => trackQuestCompleted('starter', given ?? gems),
      (error) => {
        toastFailure(error, i18nKey('Check-in failed'));
        // Another device may have redeemed one.
        void mutate([hasInvitationGemUrl, useUserStore.getState().userId]);
        refreshWallet();
      },
    );
    setOpen(false);
  }

  return (
    <View role="group" aria-label={t('Enter Invitation Code')} style={[look.card, styles.card]}>
      <View style={look.row}>
        <View style={[look.row, styles.head]}>
          <Text style={look.title}>{t('Enter Invitation Code')}</Text>
          <Countdown deadline={registeredAt + OPEN_FOR_MS} onEnd={() => setTooLate(true)} />
        </View>
        <GemIcon size={s(20)} />
      </View>
      <Text style={look.note}>{t('Enter a code to earn gems. You can only use one code.')}</Text>
      <View style={styles.entry}>
        <View style={[look.grow, isLocked && styles.locked]}>
          <WexlyInput
            value={text}
            onChangeText={setText}
            placeholder={t('6 or 8 digits code')}
            aria-label={t('6 or 8 digits code')}
            maxLength={8}
            autoCapitalize="none"
            autoCorrect={false}
            readOnly={isLocked}
          />
        </View>
        <MissionButton
          buttonText={t('Claim')}
          isClaimed={isClaimed}
          disabled={isLocked || !check?.is_valid}
          onPress={() => {
            trackQuestClick('starter');
            setOpen(true);
          }}
        />
      </View>
      <DailyRewardModal
        open={isOpen}
        onClose={() => setOpen(false)}
        title={i18nKey('Invitation')}
        gemsNum={gems}
        isCheckingIn={isClaiming}
        onCheckIn={() => start(claim)}
      />
    </View>
  );
}

const styles = ScaledSheet.create({
  card: { gap: 4 },
  head: { flex: 1, flexWrap: 'wrap' },
  entry: { flexDirection: 'row', alignItems: 'center', gap: 12, marginTop: 6 },
  locked: { opacity: 0.4 },
});

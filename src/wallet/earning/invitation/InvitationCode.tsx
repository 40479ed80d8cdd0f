import { setStringAsync } from 'expo-clipboard';
import { Text } from 'react-native';
import { trackQuestClick } from '#/analytics/questEvents';
import { useTranslation } from '#/i18n/useTranslation';
import { showToast } from '#/ui/toasts/showToast';
import { MissionCard } from '#/wallet/earning/MissionCard';
import { Section } from '#/wallet/earning/Section';
import { walletColors } from '#/wallet/look';
import { useAskedOnFocus } from '#/wallet/useAskedOnFocus';
import { getInvitationDetail, getInvitationDetailUrl } from '#/wallet/walletApi';

/** The user's own code, to hand to others. */
export default function InvitationCode() {
  const { t } = useTranslation();
  const { data, error, mutate } = useAskedOnFocus(getInvitationDetailUrl, getInvitationDetail);
  const code = data?.invitation_code ?? '';

  // It is never broken in two.
  const count = ['(', data?.invite_user_num ?? 0, '/', t('Limitless'), ')'].join('\u00a0');

  async function copy() {
    trackQuestClick('invitation');
    if (await setStringAsync(code).catch(() => false)) {
      showToast({ type: 'success', text2: t('Your invitation code has been copied to the clipboard.') });
    }
  }

  return (
    <Section title={t('Invitation')}>
      <MissionCard
        title={t('Invite New Users')}
        titleEnd={<Text style={{ color: walletColors.good }}>{`  ${count}`}</Text>}
        description={t(
          'Invite new users to enter your code within 48 hours of signing up! You’ll both earn gems for each successful invite. Misuse may result in an account ban.',
        )}
        gemsAmount={100}
        buttonText={code || (error ? t('Retry') : '…')}
        onPress={code ? copy : () => void mutate()}
      />
    </Section>
  );
}

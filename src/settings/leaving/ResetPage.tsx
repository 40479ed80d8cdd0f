import { useState } from 'react';
import { unload } from 'swr';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import type { SettingStackParamList, StackScreenProps } from '#/navigation/routeTypes';
import { logFailure } from '#/net/logFailure';
import { resetUser } from '#/net/userApi';
import { SettingsLayout } from '#/settings/pieces/SettingsLayout';
import { forgetChats } from '#/stores/userData';
import { showToast } from '#/ui/toasts/showToast';
import { Notice } from './Notice';
import { NextButton, ReasonForm } from './ReasonForm';
import { isComplete, type Reason, reasonFields, resetReasonCategories } from './reasons';

/** Ends every chat and keeps the account. No row leads here. */
export function ResetPage({ navigation }: StackScreenProps<SettingStackParamList, 'Reset'>) {
  const { t } = useTranslation();
  const [step, setStep] = useState<'reason' | 'notice'>('reason');
  const [reason, setReason] = useState<Reason>({ text: '' });

  async function confirm() {
    try {
      await resetUser(reasonFields(resetReasonCategories, reason));
    } catch (error) {
      logFailure('Error resetting the account:', error);
      return showToast({ type: 'error', text2: t('Reset failed, please try again') });
    }
    forgetChats();
    unload({ revalidate: true });
    showToast({ type: 'success', text2: t('Account has been reset') });
    if (navigation.isFocused()) navigation.goBack();
  }

  if (step === 'reason') {
    return (
      <SettingsLayout
        title={t('Reset Account')}
        footer={<NextButton isEnabled={isComplete(reason)} onPress={() => setStep('notice')} />}
      >
        <ReasonForm
          question={t('Why do you want to reset your account? Your feedback helps us improve.')}
          placeholder={t('Any additional feedback? (Optional)')}
          categories={resetReasonCategories}
          reason={reason}
          onChange={setReason}
        />
      </SettingsLayout>
    );
  }
  return (
    <Notice
      pageTitle={t('Reset Account')}
      title={t('Important: Account Reset')}
      opening={t(
        'Before you reset your account, please carefully review the following. This action cannot be undone.',
      )}
      points={[
        [t('Chat History:'), t('All conversations with all characters will be permanently deleted')],
        [
          t('Memories & Relationships:'),
          t('All saved memories and character relationship progress will be cleared'),
        ],
        [t('Account Preserved:'), t('Your account, gems, created characters and settings remain unchanged')],
      ]}
      closing={t('Are you sure you want to clear all your chat data and start fresh?')}
      buttonText={t('Reset Account')}
      dialog={{
        title: i18nKey('Reset Account'),
        content: t(
          'This will clear all your chat history with all characters. This action cannot be undone.',
        ),
        okBtnText: t('Reset'),
      }}
      closesOnTapOutside
      onConfirm={confirm}
      onBack={() => setStep('reason')}
    />
  );
}

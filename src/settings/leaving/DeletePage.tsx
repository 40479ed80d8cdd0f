import { useState } from 'react';
import { Text, View } from 'react-native';
import { useUserAction } from '#/account/useUserAction';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import type { SettingStackParamList, StackScreenProps } from '#/navigation/routeTypes';
import { logFailure } from '#/net/logFailure';
import { type DeleteReasons, deleteUser } from '#/net/userApi';
import { describeDevice } from '#/settings/describeDevice';
import { ChoiceRow } from '#/settings/pieces/ChoiceRow';
import { SettingsLayout } from '#/settings/pieces/SettingsLayout';
import { WexlyCell } from '#/ui/controls/WexlyCell';
import { WexlyInput } from '#/ui/controls/WexlyInput';
import { WexlyModal } from '#/ui/overlays/WexlyModal';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { showToast } from '#/ui/toasts/showToast';
import { Notice } from './Notice';
import { NextButton, ReasonForm } from './ReasonForm';
import { deleteReasonCategories, isComplete, type Reason, reasonFields, START_FRESH } from './reasons';

interface Interview {
  isOpenTo?: boolean;
  email: string;
}

export function DeletePage({ navigation }: StackScreenProps<SettingStackParamList, 'Delete'>) {
  const { t } = useTranslation();
  const { deleteAccount } = useUserAction();
  const [step, setStep] = useState<'reason' | 'reminder' | 'notice'>('reason');
  const [reason, setReason] = useState<Reason>({ text: '' });
  const [interview, setInterview] = useState<Interview>({ email: '' });
  const email = interview.email.trim() || undefined;

  async function confirm() {
    try {
      const reasons: DeleteReasons = {
        ...reasonFields(deleteReasonCategories, reason),
        is_open_to_interview: interview.isOpenTo,
        interview_email: email,
        platform: 'android',
        device_info: describeDevice(),
      };
      await deleteUser(reasons);
      await deleteAccount();
      navigation.navigate('MainTabs', { screen: 'Home' });
    } catch (error) {
      logFailure('Error deleting the account:', error);
      showToast({ type: 'error', text2: t('Delete failed') });
    }
  }

  if (step === 'notice') return <DeleteNotice onConfirm={confirm} onBack={() => setStep('reason')} />;
  return (
    <SettingsLayout
      title={t('Delete Account')}
      footer={
        <NextButton
          isEnabled={isComplete(reason) && (interview.isOpenTo === false || !!email)}
          onPress={() => setStep(reason.option === START_FRESH ? 'reminder' : 'notice')}
        />
      }
    >
      <ReasonForm
        question={t('Sorry to see you go. Would you mind helping us improve for next time?')}
        placeholder={t(
          'Want to share more details? Your feedback helps us improve. (e.g., I want the AI to remember more, or gems are too expensive)',
        )}
        categories={deleteReasonCategories}
        reason={reason}
        onChange={setReason}
      />
      <InterviewQuestion {...interview} onChange={setInterview} />
      <WexlyModal
        open={step === 'reminder'}
        title={i18nKey('Friendly Reminder')}
        content={t(
          'You can Reset OC in Character Settings to clear all chats without deleting your account.',
        )}
        okBtnText={t('Continue Deletion')}
        onConfirm={() => setStep('notice')}
        onCancel={() => {
          setStep('reason');
          navigation.goBack();
        }}
      />
    </SettingsLayout>
  );
}

function InterviewQuestion({
  isOpenTo,
  email,
  onChange,
}: Interview & { onChange: (answer: Interview) => void }) {
  const { t } = useTranslation();
  return (
    <>
      <Text style={styles.question}>{t('Are you open to a follow-up interview? (Required)')}</Text>
      <WexlyCell.Group>
        <View>
          <ChoiceRow
            title={t('Yes')}
            isChosen={!!isOpenTo}
            onPress={() => onChange({ isOpenTo: true, email })}
          />
          {isOpenTo && (
            <WexlyInput
              value={email}
              onChangeText={(typed) => onChange({ isOpenTo, email: typed })}
              placeholder={t('Please leave your email: name@example.com')}
              aria-label={t('Please leave your email')}
              keyboardType="email-address"
              autoCapitalize="none"
              autoCorrect={false}
              style={styles.email}
            />
          )}
        </View>
        <ChoiceRow
          title={t('No')}
          isChosen={isOpenTo === false}
          onPress={() => onChange({ isOpenTo: false, email: '' })}
        />
      </WexlyCell.Group>
    </>
  );
}

function DeleteNotice(props: { onConfirm: () => Promise<void>; onBack: () => void }) {
  const { t } = useTranslation();
  return (
    <Notice
      {...props}
      pageTitle={t('Delete Account')}
      title={t('Important Notice: Account Deletion is Permanent')}
      opening={t(
        'Before you proceed with deleting your account, we urge you to carefully consider the consequences. Account deletion is not the same as logging out, and once completed, it cannot be undone. Please take a moment to review the following points:',
      )}
      points={[
        [
          t('Irreversible Loss:'),
          t(
            'Once your account is deleted, it cannot be recovered. You will no longer be able to log in or use any of our products and services associated with this account',
          ),
        ],
        [
          t('Permanent Data Deletion:'),
          t(
            'All your personal data, in-game assets, favorites, memories, search history, chat logs with characters, interaction data, and order records will be permanently erased. Even if you re-register with the same account, these items cannot be retrieved',
          ),
        ],
        [
          t('Loss of Character Ownership:'),
          t(
            'Upon account deletion, you will automatically relinquish ownership of any characters you created. The creator of these characters will be displayed as "Deleted Account"',
          ),
        ],
        [
          t('Immediate Termination:'),
          t(
            'Confirming account deletion will result in the immediate termination of your account, with no possibility of recovery',
          ),
        ],
      ]}
      closing={t(
        "Do you really want to erase all the memories you've created here? Please think carefully before proceeding with this permanent action",
      )}
      buttonText={t('Permanently Delete')}
      dialog={{
        title: i18nKey('Delete Account'),
        content: t(
          'Your account will be deactivated for 30 days. After that, it will be permanently deleted. Log in within 30 days to cancel.',
        ),
        okBtnText: t('Delete Account'),
      }}
    />
  );
}

const styles = ScaledSheet.create({
  question: { ...textStyles.body, marginHorizontal: 10 },
  email: { marginHorizontal: 10, marginBottom: 10 },
});

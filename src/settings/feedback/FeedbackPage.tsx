import { useRef, useState } from 'react';
import { type ScrollView, View } from 'react-native';
import { i18nKey, type TextKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import type { SettingStackParamList, StackScreenProps } from '#/navigation/routeTypes';
import { logFailure } from '#/net/logFailure';
import { useKeyboard } from '#/platform/keyboard/useKeyboard';
import { describeDevice } from '#/settings/describeDevice';
import { addUserFeedback, type FeedbackRequest } from '#/settings/feedbackApi';
import { ChoiceRow } from '#/settings/pieces/ChoiceRow';
import { SettingsLayout } from '#/settings/pieces/SettingsLayout';
import { useSendAndLeave } from '#/settings/pieces/useSendAndLeave';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { WexlyCell } from '#/ui/controls/WexlyCell';
import { WexlyInput } from '#/ui/controls/WexlyInput';
import { Loading } from '#/ui/loading/Loading';
import { ModalWindow } from '#/ui/overlays/ModalWindow';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { WarmGradient } from '#/ui/theme/WarmGradient';
import { showToast } from '#/ui/toasts/showToast';
import { Attachments } from './Attachments';
import { useAttachments } from './useAttachments';

type Kind = FeedbackRequest['type'];

const kinds: [Kind, title: TextKey, description: TextKey][] = [
  ['billing_gems', i18nKey('Billing & Gems'), i18nKey('Get Help with Top-ups, Payments and Gems')],
  ['report', i18nKey('Bug Report'), i18nKey('Found something broken or not working')],
  ['suggest', i18nKey('Suggestion'), i18nKey('Have ideas for enhancing the app')],
  ['question', i18nKey('Question'), i18nKey('Need help or have any inquiries')],
  ['creator', i18nKey('Creator support'), i18nKey('Feedback on character creation features')],
];

const MAX_LENGTH = 950;
const LINGER_MS = 2000;

export function FeedbackPage({ navigation }: StackScreenProps<SettingStackParamList, 'Feedback'>) {
  const { t } = useTranslation();
  const [type, setType] = useState<Kind>();
  const [content, setContent] = useState('');
  const attachments = useAttachments();
  const [stage, submit] = useSendAndLeave(LINGER_MS, () => navigation.goBack());
  const scrolling = useFollowedEnd();

  async function send(): Promise<boolean> {
    if (!type) return false;
    const { images, video } = attachments;
    const videos = video ? [video] : [];
    try {
      await addUserFeedback({ type, content, images, videos, device_info: describeDevice() });
      showToast({ type: 'success', text2: t('Submission Successful') });
      return true;
    } catch (error) {
      logFailure('Error submitting feedback:', error);
      showToast({ type: 'error', text2: t('Submission Failed') });
      return false;
    }
  }

  return (
    <SettingsLayout
      title={t('Feedback')}
      scrolling={scrolling}
      footer={
        <WexlyButton
          text={t('Submit')}
          disabled={!type || !content.trim() || stage !== 'open'}
          onPress={() => submit(send)}
        />
      }
    >
      <WexlyCell.Group>
        {kinds.map(([kind, title, description]) => (
          <ChoiceRow
            key={kind}
            title={t(title)}
            description={t(description)}
            isChosen={kind === type}
            onPress={() => setType(kind)}
          />
        ))}
      </WexlyCell.Group>
      <WexlyInput
        multiline
        maxLength={MAX_LENGTH}
        value={content}
        onChangeText={setContent}
        aria-label={t('Feedback')}
        placeholder={
          type === 'billing_gems' || type === 'report'
            ? t(
                'Please include screenshots/recordings and the Character CID (if applicable) for a faster resolution',
              )
            : t('Let us know how we can help make your experience better')
        }
        style={styles.field}
      />
      <Attachments {...attachments} />
      <ModalWindow
        open={stage === 'sending'}
        onRequestClose={() => navigation.goBack()}
        animationType="none"
        aria-label={t('Loading')}
      >
        <View style={styles.dimmed}>
          <View style={styles.box}>
            <WarmGradient />
            <Loading size={50} />
          </View>
        </View>
      </ModalWindow>
    </SettingsLayout>
  );
}

/** Keeps Submit in view as attachments come and go. The page opens at its top, and stays put while one types. */
function useFollowedEnd() {
  const ref = useRef<ScrollView>(null);
  const lastHeight = useRef(0);
  const { keyboardHeight } = useKeyboard();
  function onContentSizeChange(_: number, height: number) {
    if (lastHeight.current > 0 && keyboardHeight === 0) ref.current?.scrollToEnd();
    lastHeight.current = height;
  }
  return { ref, onContentSizeChange };
}

const styles = ScaledSheet.create({
  field: { height: 130, fontSize: 14, lineHeight: 20, textAlignVertical: 'top' },
  dimmed: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.scrim },
  box: {
    width: 200,
    height: 200,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    overflow: 'hidden',
  },
});

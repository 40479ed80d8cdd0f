import { useState } from 'react';
import { ActivityIndicator, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { addMemoryReport } from '#/chatdata/chatApi';
import type { TextKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import type { ChatStackParamList, StackScreenProps } from '#/navigation/routeTypes';
import { logFailure } from '#/net/logFailure';
import { KeyboardAwareScrollView } from '#/platform/keyboard/KeyboardAwareScrollView';
import { addUserReport } from '#/settings/feedbackApi';
import { ChoiceRow } from '#/settings/pieces/ChoiceRow';
import { useSendAndLeave } from '#/settings/pieces/useSendAndLeave';
import { ReasonField } from '#/ui/controls/ReasonField';
import { WexlyCell } from '#/ui/controls/WexlyCell';
import { WexlyHeader } from '#/ui/controls/WexlyHeader';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { WarmGradient } from '#/ui/theme/WarmGradient';
import { showToast } from '#/ui/toasts/showToast';
import { OTHER, reasonsFor, type Subject, titleOf, toReport } from './reports';

const LINGER_MS = 1200;

/** Reports a character, a story, a message, a picture, a video or a memory. */
export function ReportPage({ navigation, route }: StackScreenProps<ChatStackParamList, 'ChatReport'>) {
  const { t } = useTranslation();
  const { top, bottom } = useSafeAreaInsets();
  const subject: Subject = route.params ?? {};
  const memoryId = subject.type === 'plot' && subject.plotId;
  const [reason, setReason] = useState<TextKey>();
  const [ownWords, setOwnWords] = useState('');

  const [stage, submit] = useSendAndLeave(LINGER_MS, () => {
    if (!memoryId) return navigation.goBack();
    const nsfw = useConfigPersistStore.getState().nsfw ? '1' : '0';
    navigation.popTo('MemoryListPage', { characterId: route.params.characterId, nsfw });
  });

  function choose(chosen: TextKey) {
    setReason(chosen);
    if (chosen !== OTHER) setOwnWords('');
  }

  function handleSave() {
    if (!reason) return showToast({ type: 'error', text2: t('Please select one option') });
    if (reason === OTHER && !ownWords.trim()) {
      return showToast({ type: 'error', text2: t('Please enter the reason') });
    }
    const report = toReport(subject, reason, ownWords);
    submit(() =>
      (memoryId ? addMemoryReport(memoryId, report.content) : addUserReport(report)).then(
        () => {
          showToast({ type: 'success', text2: t('Report submitted successfully') });
          return true;
        },
        (error) => {
          logFailure('Error submitting report:', error);
          showToast({ type: 'error', text2: t('Failed to submit report') });
          return false;
        },
      ),
    );
  }

  return (
    <View style={[styles.page, { paddingTop: top, paddingBottom: bottom }]}>
      <WarmGradient />
      <WexlyHeader
        title={t(titleOf(subject))}
        rightButton={
          stage === 'sending' ? (
            <ActivityIndicator aria-label={t('Loading')} color={colors.text} />
          ) : undefined
        }
        rightText={t('Submit')}
        rightTextStyles={stage === 'sent' && styles.spent}
        rightPress={handleSave}
      />
      <KeyboardAwareScrollView bottomOffset={40} contentContainerStyle={styles.content}>
        <WexlyCell.Group>
          {reasonsFor(subject).map((one) => (
            <ChoiceRow key={one} title={t(one)} isChosen={one === reason} onPress={() => choose(one)} />
          ))}
        </WexlyCell.Group>
        {reason === OTHER && (
          <ReasonField
            value={ownWords}
            onChangeText={setOwnWords}
            placeholder={t("Please write your reason. We'll review it carefully.")}
            returnKeyType="done"
            submitBehavior="blurAndSubmit"
            blurOnSubmit
          />
        )}
      </KeyboardAwareScrollView>
    </View>
  );
}

const styles = ScaledSheet.create({
  page: { flex: 1, backgroundColor: colors.base },
  content: { gap: 10, padding: 10 },
  spent: { opacity: 0.4 },
});

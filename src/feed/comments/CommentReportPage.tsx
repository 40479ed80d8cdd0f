import { useState } from 'react';
import { Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { useOneAtATime } from '#/lib/useOneAtATime';
import type { ChatStackParamList, StackScreenProps } from '#/navigation/routeTypes';
import { logFailure } from '#/net/logFailure';
import { ReasonField } from '#/ui/controls/ReasonField';
import { WexlyHeader } from '#/ui/controls/WexlyHeader';
import { Loading } from '#/ui/loading/Loading';
import { AppBackground } from '#/ui/theme/AppBackground';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { showToast } from '#/ui/toasts/showToast';
import { reportComment } from './commentApi';

export function CommentReportPage({
  route,
  navigation,
}: StackScreenProps<ChatStackParamList, 'CommentReport'>) {
  const { t } = useTranslation();
  const [text, setText] = useState('');
  const [isSubmitting, submitOnce] = useOneAtATime();

  function submit() {
    const reason = text.trim();
    const comment_id = route.params?.comment_id;
    if (!reason) return showToast({ type: 'error', text2: t('Please enter the reason') });
    if (!comment_id) return showToast({ type: 'error', text2: t('Invalid comment') });
    submitOnce(() =>
      reportComment({ comment_id, reason }).then(
        () => {
          showToast({ type: 'success', text2: t('Report submitted successfully') });
          if (navigation.isFocused()) navigation.goBack();
        },
        (error) => {
          logFailure('Failed to report comment:', error);
          showToast({ type: 'error', text2: t('Failed to submit report') });
        },
      ),
    );
  }

  return (
    <AppBackground>
      <WexlyHeader
        title={t('Report Comment')}
        rightButton={isSubmitting ? <Loading color={colors.text} /> : undefined}
        rightText={t('Submit')}
        rightPress={submit}
      />
      <View style={styles.form}>
        <Text style={styles.label}>{t('Report Reason')}</Text>
        <ReasonField
          value={text}
          onChangeText={setText}
          aria-label={t('Report Reason')}
          placeholder={t('Please describe the issue with this comment')}
          style={styles.field}
        />
      </View>
    </AppBackground>
  );
}

const styles = ScaledSheet.create({
  form: { padding: 16, gap: 8 },
  label: textStyles.heading,
  field: { height: 160 },
});

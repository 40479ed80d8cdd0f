import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { useLinger } from '#/lib/useLinger';
import { useOneAtATime } from '#/lib/useOneAtATime';
import { logFailure } from '#/net/logFailure';
import { addUserReport } from '#/settings/feedbackApi';
import { WexlyModal } from '#/ui/overlays/WexlyModal';
import { showToast } from '#/ui/toasts/showToast';

/** Open for as long as there is a picture's address. */
export function ReportImageDialog({ url, onClose }: { url: string; onClose: () => void }) {
  const { t } = useTranslation();
  const [isSending, whileSending] = useOneAtATime(url);
  if (!useLinger(!!url, 300)) return null;

  async function confirmFeedbackSubmission(isAwaited: () => boolean) {
    if (!url) return;
    try {
      await addUserReport({ type: 'image', content: url, images: [url] });
      showToast({ type: 'success', text2: t('Report submitted successfully') });
    } catch (error) {
      logFailure('Error submitting Report:', error);
      showToast({ type: 'error', text2: t('Failed to submit report') });
    }
    if (isAwaited()) onClose();
  }

  return (
    <WexlyModal
      open={!!url}
      title={i18nKey('Report Image')}
      content={t('This image contains inappropriate or misleading content.')}
      okBtnText={t('Submit')}
      loading={isSending}
      onConfirm={() => whileSending(confirmFeedbackSubmission)}
      onCancel={onClose}
      onClose={onClose}
    />
  );
}

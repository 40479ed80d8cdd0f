import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import CommonNoticeModal from '#/ui/overlays/CommonNoticeModal';
import { noticeOf, type Reviewed } from './review';

const notices = {
  botRejected: {
    title: i18nKey('Character Unavailable'),
    text: i18nKey(
      'This character has been flagged for content involving minors and is currently unavailable. You can edit and resubmit, or request a manual review.',
    ),
  },
  manualReviewing: {
    title: i18nKey('Pending Review'),
    text: i18nKey(
      'This character may contain sensitive content and is currently pending review. Once approved, it will be made public and chat will be available. You can also make edits and resubmit.',
    ),
  },
  privateManualReviewing: {
    title: i18nKey('Pending Manual Review'),
    text: i18nKey(
      'This character may contain sensitive content and is currently pending review. Chat will be available once approved. You can also make edits and resubmit.',
    ),
  },
  finalRejected: {
    title: i18nKey('Character Not Approved'),
    text: i18nKey(
      'Our team has completed the review and confirmed the original decision. This character involves minor-related content and is unavailable for chat. Please make the necessary changes and resubmit.',
    ),
  },
};

interface Props {
  work: Reviewed;
  onClose: () => void;
  /** Only the owner has these two. */
  onEdit?: () => void;
  onAppeal?: () => void;
}

/** Why a character or story can't be chatted with, and what its owner can do about it. */
export function ReviewNotice({ work, onClose, onEdit, onAppeal }: Props) {
  const { t } = useTranslation();
  const state = noticeOf(work);
  const canAppeal = state === 'botRejected';
  return (
    <CommonNoticeModal
      open
      title={t(notices[state].title)}
      description={t(notices[state].text)}
      confirmButtonText={t(canAppeal ? 'Request Review' : 'Go to Edit')}
      onConfirm={canAppeal ? onAppeal : onEdit}
      showActionButton={canAppeal}
      actionButtonText={t('Go to Edit')}
      actionBtnStyle="primary"
      onAction={onEdit}
      onClose={onClose}
    />
  );
}

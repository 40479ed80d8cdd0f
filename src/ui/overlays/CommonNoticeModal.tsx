import { useState } from 'react';
import { ToastHost } from '#/ui/toasts/ToastHost';
import BaseModal from './BaseModal';
import { ModalWindow } from './ModalWindow';
import { NoticeCard, type NoticeCardProps } from './NoticeCard';

export interface CommonNoticeModalProps extends Omit<NoticeCardProps, 'busyButton'> {
  open: boolean;
  /** Shows a spinner in the button that was pressed last. */
  loading?: boolean;
  /** A window of its own, or an overlay of the app. */
  mode?: 'modal' | 'portal';
  /** Notices in "portal" mode that may be open together need different names. */
  portalName?: string;
}

/** Tells something, and offers one main action and perhaps a second one. A tap beside it does nothing. */
export default function CommonNoticeModal({
  open,
  loading = false,
  mode = 'modal',
  portalName = 'CommonNoticeModal',
  onConfirm,
  onAction,
  ...card
}: CommonNoticeModalProps) {
  const [pressed, setPressed] = useState<'confirm' | 'action'>();
  const { onClose } = card;
  const label = card.title ?? card.description;

  const noting = (button: 'confirm' | 'action', callback?: () => void) =>
    callback &&
    (() => {
      setPressed(button);
      callback();
    });

  const notice = (
    <NoticeCard
      {...card}
      onConfirm={noting('confirm', onConfirm)}
      onAction={noting('action', onAction)}
      busyButton={loading ? pressed : undefined}
    />
  );
  if (mode === 'portal') {
    return (
      <BaseModal
        open={open}
        onClose={onClose}
        portalName={portalName}
        backgroundColor="transparent"
        aria-label={label}
      >
        {notice}
      </BaseModal>
    );
  }
  return (
    <ModalWindow open={open} onRequestClose={onClose} front={<ToastHost />} aria-label={label}>
      {notice}
    </ModalWindow>
  );
}

import { useStore } from 'zustand';
import { LinkAccountModalStore } from '#/account/LinkAccountModalStore';
import { useTranslation } from '#/i18n/useTranslation';
import { useAuthStore } from '#/stores/useAuthStore';
import BaseModal from '#/ui/overlays/BaseModal';
import { NoticeCard } from '#/ui/overlays/NoticeCard';

/** Tells of a second account under the same e-mail address, once the login screen has gone. */
export function LinkAccountModal() {
  const { t } = useTranslation();
  const { open, setOpen } = useStore(LinkAccountModalStore);
  const loginOpen = useAuthStore((state) => state.loginModalOpen);
  const close = () => setOpen(false);
  return (
    <BaseModal
      portalName="LinkAccountModal"
      portalHostName="LinkAccountModal"
      open={open && !loginOpen}
      animationType="none"
      backgroundColor="transparent"
      aria-label={t('Notice')}
    >
      <NoticeCard
        description={t(
          "You have two separate accounts for this email created by Sign in with Google and Gmail login. You're currently using one of them.",
        )}
        confirmButtonText={t('Got it')}
        onClose={close}
      />
    </BaseModal>
  );
}

import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { WexlyModal } from '#/ui/overlays/WexlyModal';

interface Props {
  open: boolean;
  onCancel: () => void;
  onConfirm: () => void;
}

/** Stands before a mature chat or game. Only its buttons close it. */
export function LimitlessContentModal(props: Props) {
  const { t } = useTranslation();
  return (
    <WexlyModal
      {...props}
      title={i18nKey('Display limitless content')}
      content={t(
        'Do you want to turn on Limitless mode to view 18+ characters, including your own and others on the homepage?',
      )}
      okBtnText={t('Enable')}
      blurBackground
    />
  );
}

import { useState } from 'react';
import { SwitchRow } from '#/chat/settings/frame/SwitchRow';
import { useTranslation } from '#/i18n/useTranslation';
import CommonNoticeModal from '#/ui/overlays/CommonNoticeModal';
import { textStyles } from '#/ui/theme/textStyles';

/** Whose the memory limit is. Turning it off is asked about. */
export function ApplyToAllRow({
  value,
  onChange,
}: {
  value: boolean;
  onChange: (isForAll: boolean) => void;
}) {
  const { t } = useTranslation();
  const [isAsking, setIsAsking] = useState(false);
  const close = () => setIsAsking(false);
  return (
    <>
      <SwitchRow
        title={t('Apply to all characters')}
        value={value}
        onChange={(on) => (on ? onChange(true) : setIsAsking(true))}
      />
      <CommonNoticeModal
        open={isAsking}
        mode="portal"
        portalName="ChooseModelCommonNoticeModal"
        description={t(
          'If you turn this off, memory changes in this session will apply only to this character.',
        )}
        descriptionStyle={textStyles.label}
        buttonDirection="row"
        showActionButton
        actionButtonText={t('Cancel')}
        onAction={close}
        confirmButtonText={t('Confirm')}
        onConfirm={() => {
          onChange(false);
          close();
        }}
        onClose={close}
      />
    </>
  );
}

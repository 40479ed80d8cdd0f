import Info from 'lucide-react-native/icons/info';
import { useState } from 'react';
import { useTranslation } from '#/i18n/useTranslation';
import { useLinger } from '#/lib/useLinger';
import { IconButton } from '#/ui/controls/IconButton';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { WexlyModal } from '#/ui/overlays/WexlyModal';
import { colors } from '#/ui/theme/colors';
import { ChoiceField } from './ChoiceField';

interface Props {
  isLimitless: boolean;
  onChange: (isLimitless: boolean) => void;
  mustBeLimitless?: boolean;
}

export function RatingField({ isLimitless, onChange, mustBeLimitless }: Props) {
  const { t } = useTranslation();
  const [isExplained, setIsExplained] = useState(false);
  const isDrawn = useLinger(isExplained, 300);
  const handleAlert = () => setIsExplained(true);
  const handleCloseAlert = () => setIsExplained(false);
  return (
    <>
      <ChoiceField
        label={t('Rating')}
        titleExtra={
          <IconButton
            icon={Info}
            label={t('About ratings')}
            size={20}
            color={colors.textMuted}
            onPress={handleAlert}
          />
        }
        choices={[
          { value: false, label: t('Limited'), disabled: mustBeLimitless },
          { value: true, label: t('Limitless') },
        ]}
        value={isLimitless}
        onChange={onChange}
      />
      {isDrawn && (
        <WexlyModal
          open={isExplained}
          onClose={handleCloseAlert}
          content={t(
            "Select rating carefully based on character's image and descriptions. Limitless characters will NOT appear by default unless Limitless mode is enabled to include appropriate 18+ content",
          )}
          footer={<WexlyButton text={t('Got it')} onPress={handleCloseAlert} />}
        />
      )}
    </>
  );
}

import { useTranslation } from '#/i18n/useTranslation';
import { ChoiceField } from './ChoiceField';

export function VisibilityField({
  value,
  onChange,
}: {
  value: string;
  onChange: (isPublic: string) => void;
}) {
  const { t } = useTranslation();
  const choices = [
    { value: 'true', label: t('Public') },
    { value: 'false', label: t('Private') },
  ];
  return <ChoiceField label={t('Visibility')} choices={choices} value={value} onChange={onChange} />;
}

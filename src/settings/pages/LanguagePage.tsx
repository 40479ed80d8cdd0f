import Check from 'lucide-react-native/icons/check';
import { useChangeLanguage } from '#/account/useChangeLanguage';
import { useConfigList } from '#/account/useConfigList';
import { i18n } from '#/i18n/i18n';
import { useTranslation } from '#/i18n/useTranslation';
import type { SettingStackParamList, StackScreenProps } from '#/navigation/routeTypes';
import { ChoiceRow } from '#/settings/pieces/ChoiceRow';
import { SettingsLayout } from '#/settings/pieces/SettingsLayout';
import { WexlyCell } from '#/ui/controls/WexlyCell';
import { Icon } from '#/ui/icons/Icon';
import { Awaited } from '#/ui/loading/Awaited';
import { textStyles } from '#/ui/theme/textStyles';
import { showToast } from '#/ui/toasts/showToast';

export function LanguagePage({ navigation }: StackScreenProps<SettingStackParamList, 'Language'>) {
  const { t } = useTranslation();
  const { languages, selectedLanguage, tempSelectedLanguage, handleLanguageSelect, handleDone } =
    useChangeLanguage();
  const { isAwaited, ...load } = useConfigList('supportedLanguages');

  async function save() {
    if (tempSelectedLanguage === selectedLanguage) return;
    navigation.goBack();
    // By now the app speaks the new language.
    if ((await handleDone()) === false) showToast({ type: 'error', text2: i18n.t('Save failed') });
  }

  return (
    <SettingsLayout
      title={t('Language')}
      rightText={t('Done')}
      rightTextStyles={textStyles.large}
      rightPress={save}
    >
      {isAwaited && <Awaited {...load} />}
      <WexlyCell.Group>
        {languages.map(({ language_code: code, display }) => (
          <ChoiceRow
            key={code}
            title={display}
            isChosen={code === tempSelectedLanguage}
            mark={code === tempSelectedLanguage && <Icon icon={Check} />}
            onPress={() => handleLanguageSelect(code)}
          />
        ))}
      </WexlyCell.Group>
    </SettingsLayout>
  );
}

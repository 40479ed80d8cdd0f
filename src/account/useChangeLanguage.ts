import { useEffect, useState } from 'react';
import { i18n } from '#/i18n/i18n';
import { normalizeLanguageCode } from '#/i18n/languages';
import { setUserLanguage } from '#/net/userApi';
import { getDeviceLocales } from '#/platform/device/locales';
import { useUserStore } from '#/stores/useUserStore';
import { languageOf, preferLanguage } from './languageChoice';
import { useConfigPersistStore } from './useConfigPersistStore';
import { useUserAction } from './useUserAction';

/** What the list marks for a user who never chose: the device's language, with English for any Chinese. */
function deviceLanguageCode(): string {
  const code = getDeviceLocales()[0]?.languageCode ?? 'en';
  return code.startsWith('zh') ? 'en' : code;
}

const show = (code: string) => i18n.changeLanguage(normalizeLanguageCode(code));

/** The choice of the app's language from the server's list. */
export function useChangeLanguage() {
  const { updateUserInfo } = useUserAction();
  const languages = useConfigPersistStore((state) => state.supportedLanguages);
  const savedCode = useUserStore((state) => state.languageCode);
  /** The language in force. */
  const [selectedLanguage, setSelectedLanguage] = useState<string>();
  /** The one that was tapped, until it is confirmed. */
  const [tapped, setTapped] = useState<string>();
  const tempSelectedLanguage = tapped ?? selectedLanguage;

  useEffect(() => {
    if (languages.length === 0) return;
    const usersCode = languageOf(savedCode);
    const code = usersCode || deviceLanguageCode();
    if (!usersCode && !languages.some((entry) => entry.language_code === code)) return;
    setSelectedLanguage(code);
    show(code);
  }, [languages, savedCode]);

  /** Gives whether the choice was saved, or nothing when there was none to save. */
  async function handleDone(): Promise<boolean | undefined> {
    if (!tempSelectedLanguage || tempSelectedLanguage === selectedLanguage) return undefined;
    setSelectedLanguage(tempSelectedLanguage);
    setTapped(undefined);
    show(tempSelectedLanguage);
    const leaveToRecord = preferLanguage(tempSelectedLanguage);
    try {
      await setUserLanguage(tempSelectedLanguage);
    } catch (error) {
      leaveToRecord();
      console.error('Error saving language:', error);
      return false;
    }
    // What the service has taken counts, even if the user can't be read again.
    useUserStore.setState({ languageCode: tempSelectedLanguage });
    updateUserInfo()
      .catch((error) => console.warn('The user could not be read again:', error))
      .finally(leaveToRecord);
    return true;
  }

  return {
    languages,
    selectedLanguage,
    tempSelectedLanguage,
    handleLanguageSelect: setTapped as (code: string) => void,
    handleDone,
    isLoading: languages.length === 0,
  };
}

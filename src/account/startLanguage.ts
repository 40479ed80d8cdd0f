import { i18n } from '#/i18n/i18n';
import { getDeviceLanguage, normalizeLanguageCode } from '#/i18n/languages';
import { onReturn } from '#/platform/device/onReturn';
import { useUserStore } from '#/stores/useUserStore';

const { userId, languageCode } = useUserStore.getState();

/**
 * Settles when the texts of the first screen are there: in the language of the user whom the device remembers,
 * since that is what the restored session will ask for, or else in the device's.
 */
export const i18nReady = i18n.changeLanguage(
  userId ? normalizeLanguageCode(languageCode) : getDeviceLanguage(),
);

// Asks again for texts that didn't arrive.
onReturn(() => i18n.changeLanguage(i18n.language));

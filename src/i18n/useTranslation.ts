import { useStore } from 'zustand';
import { shownTranslation, type Translation } from './i18n';

/** The texts of a screen: `const { t } = useTranslation()`. It is drawn again when the language changes. */
export function useTranslation(): Translation {
  return useStore(shownTranslation);
}

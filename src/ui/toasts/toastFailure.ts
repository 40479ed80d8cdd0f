import { isAxiosError } from 'axios';
import { i18n } from '#/i18n/i18n';
import type { TextKey } from '#/i18n/i18nKey';
import { showToast } from './showToast';

/** No answer came, or a browser could not fetch a part of the app. */
const isOfNetwork = (error: Error): boolean => isAxiosError(error) || error.name === 'AsyncRequireError';

/** What an error says, or the given English text when it says nothing to people, as the network's do. */
export function failureText(error: unknown, fallback: TextKey): string {
  const message = error instanceof Error && !isOfNetwork(error) ? error.message : '';
  return message || i18n.t(fallback);
}

export function toastFailure(error: unknown, fallback: TextKey): void {
  showToast({ type: 'error', text2: failureText(error, fallback) });
}

import { isAxiosError } from 'axios';
import { i18n } from '#/i18n/i18n';
import type { TextKey } from '#/i18n/i18nKey';
import { showToast } from './showToast';

/** Shows what an error says, or the given English text when it says nothing to people, as the network's do. */
export function toastFailure(error: unknown, fallback: TextKey): void {
  const message = error instanceof Error && !isAxiosError(error) ? error.message : '';
  showToast({ type: 'error', text2: message || i18n.t(fallback) });
}

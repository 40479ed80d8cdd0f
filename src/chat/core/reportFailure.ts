import { isAxiosError } from 'axios';
import { i18n } from '#/i18n/i18n';
import { ApiResponseError, AppRespCode } from '#/net/apiResponse';
import { useAuthStore } from '#/stores/useAuthStore';
import { showToast } from '#/ui/toasts/showToast';

export const showError = (text: string): void => showToast({ type: 'error', text2: text, position: 'top' });

/** What the network says of itself means nothing to people. */
export const failureText = (error: unknown): string =>
  isAxiosError(error) ? i18n.t("We can't reach Wexly right now.") : String(error);

/** Refusals of the service that people are told in its own words. */
const toldTexts = [
  'character is banned due to minor content review',
  'content flagged for minor-related content',
];

/** What the user is told of a failure; nothing when there is nothing to be done about it. */
function toldText(error: unknown): string | undefined {
  if (error instanceof ApiResponseError) {
    const { code, msg } = error.response.data;
    if (code === AppRespCode.CodeDuplicateMessageDetected) return msg || error.message;
  }
  return toldTexts.some((text) => String(error).includes(text)) ? String(error) : undefined;
}

export function reportFailure(what: string, error: unknown): void {
  console.warn(what, error);
  // Other calls ask for the login screen by themselves, a reply stream does not.
  const { authReady, setLoginModalOpen } = useAuthStore.getState();
  if (authReady && String(error).includes('Authentication is invalid')) setLoginModalOpen(true);
  const text = toldText(error);
  if (text) showError(text);
}

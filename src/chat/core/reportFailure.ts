import { isAxiosError } from 'axios';
import { i18n } from '#/i18n/i18n';
import { ApiResponseError, AppRespCode, isRefusal } from '#/net/apiResponse';
import { DoubtError } from '#/net/sendOnce';
import { useAuthStore } from '#/stores/useAuthStore';
import { showToast } from '#/ui/toasts/showToast';

export const showError = (text: string): void => showToast({ type: 'error', text2: text, position: 'top' });

/** What the network says of itself means nothing to people. */
export const failureText = (error: unknown): string =>
  isAxiosError(error) || error instanceof DoubtError
    ? i18n.t("We can't reach Wexly right now.")
    : String(error);

/** The service has answered a stream with an error of its own. */
export class StreamRefusal extends Error {
  constructor(readonly code?: number) {
    super(`The reply was refused with ${code}`);
  }
}

/** The service has this message already. */
export function isDuplicate(error: unknown): boolean {
  const refusal =
    error instanceof ApiResponseError
      ? error.response.data
      : error instanceof StreamRefusal
        ? error
        : undefined;
  return refusal?.code === AppRespCode.CodeDuplicateMessageDetected;
}

/** It is certain that the service has done nothing, and will not. */
export const wasRefused = (error: unknown): boolean =>
  (error instanceof StreamRefusal || isRefusal(error)) && !isDuplicate(error);

/** Refusals of the service that people are told in its own words. */
const toldTexts = [
  'character is banned due to minor content review',
  'content flagged for minor-related content',
];

/** What the user is told of a failure; nothing when there is nothing to be done about it. */
function toldText(error: unknown): string | undefined {
  // A stream has told of its refusal itself.
  if (error instanceof ApiResponseError && isDuplicate(error)) return error.message;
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

import { i18n } from '#/i18n/i18n';
import { logFailure } from '#/net/logFailure';
import { canOpenAddress, openAddress } from '#/platform/links/otherApps';
import { showToast } from '#/ui/toasts/showToast';

/** Opens an app, or its web page where the app is missing. Never rejects. */
export async function openAppOrFallback(appUrl: string, webUrl: string): Promise<void> {
  try {
    if (await canOpenAddress(appUrl)) return void (await openAddress(appUrl));
  } catch (error) {
    logFailure('Failed to open app URL:', error);
  }
  try {
    await openAddress(webUrl);
  } catch (error) {
    logFailure('Failed to open web URL:', error);
    showToast({ type: 'error', text2: i18n.t('Unable to open link') });
  }
}

import { openBrowserAsync } from 'expo-web-browser';
import { webOriginOf } from '#/platform/webView/addresses';

/**
 * Shows a web page over the app; a browser opens it in another window. Strangers write links too, so nothing but a
 * web page is opened, and none gets hold of the app's own window. Android lets nobody dismiss the page, so it stands
 * in the app's own task: a link that brings the app forward then closes it.
 */
export function openInAppBrowser(url: string, failure = 'The web page could not be opened:'): void {
  const opened = webOriginOf(url)
    ? openBrowserAsync(url, { createTask: false, windowFeatures: { noopener: true } })
    : Promise.reject(url);
  opened.catch((reason) => console.warn(failure, reason));
}

import { openBrowserAsync } from 'expo-web-browser';

/**
 * Shows a web page over the app; a browser opens it in another tab. Android lets nobody dismiss the page, so it
 * stands in the app's own task: a link that brings the app forward then closes it.
 */
export function openInAppBrowser(url: string, failure = 'The web page could not be opened:'): void {
  openBrowserAsync(url, { createTask: false }).catch((error) => console.warn(failure, error));
}

import { openBrowserAsync } from 'expo-web-browser';

/** Shows a web page over the app; a browser opens it in another tab. */
export function openInAppBrowser(url: string, failure = 'The web page could not be opened:'): void {
  openBrowserAsync(url).catch((error) => console.warn(failure, error));
}

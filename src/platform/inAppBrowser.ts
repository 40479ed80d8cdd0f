import { openBrowserAsync } from 'expo-web-browser';

/** Shows a web page over the app; a browser opens it in another tab. */
export function openInAppBrowser(url: string): void {
  openBrowserAsync(url).catch((error) => console.warn('The web page could not be opened:', error));
}

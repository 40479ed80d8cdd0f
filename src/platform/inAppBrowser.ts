import { openBrowserAsync } from 'expo-web-browser';

/** Shows a web page over the app; a browser opens it in another tab. */
export async function openInAppBrowser(url: string): Promise<void> {
  await openBrowserAsync(url);
}

import { Linking } from 'react-native';
import Share, { Social } from 'react-native-share';

/** Android tells only of the schemes that the manifest's "queries" name. */
export const canOpenAddress = (url: string): Promise<boolean> => Linking.canOpenURL(url);

/** Leaves the app for another one, or for the browser. Rejects when nothing opens. */
export const openAddress = (url: string): Promise<unknown> => Linking.openURL(url);

export type SocialApp = 'twitter' | 'facebook';

/** Hands a link to an app's own page for posts. Rejects when that can't be done. */
export async function shareDirectly(app: SocialApp, post: { url: string; message: string }): Promise<void> {
  await Share.shareSingle({ ...post, social: app === 'twitter' ? Social.Twitter : Social.Facebook });
}

import { buildValues } from '#/platform/device/appInfo';
import { websiteOrigin } from './website';

export type SocialNetwork = keyof typeof buildValues.socialPages;

/** Our page on a social network; where the build names none, the website's own. */
export const socialPageUrl = (network: SocialNetwork): string =>
  buildValues.socialPages[network] || `${websiteOrigin}/follow`;

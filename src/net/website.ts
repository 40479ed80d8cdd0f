import { buildValues } from '#/platform/device/appInfo';
import { serviceOrigin } from '#/platform/device/serviceOrigin';
import { isGooglePlay } from './buildChannel';

/** The service's website; where the build names none, the service itself answers for it. */
export const websiteOrigin = buildValues.websiteOrigin || serviceOrigin;

export type LegalPage = '/community-guidelines' | '/terms-of-service' | '/privacy-policy';

/** The build for Google Play has legal pages of its own. */
export const legalPageUrl = (page: LegalPage): string =>
  ((isGooglePlay && buildValues.legalOrigin) || websiteOrigin) + page;

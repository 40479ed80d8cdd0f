import { websiteOrigin } from '#/net/website';
import { appId, buildValues } from '#/platform/device/appInfo';
import { serviceOrigin } from '#/platform/device/serviceOrigin';
import { openAddress } from '#/platform/links/otherApps';

export const guideUrl = (language: string): string =>
  `${buildValues.guideOrigin || serviceOrigin}/docs/creators-guide-${language}.pdf`;

export const storeReviewsUrl = `${buildValues.storePageUrl}?id=${appId}&showAllReviews=true`;

/** Every channel updates from the one address that the build names, never from one that it is told. */
export function openDownload(): void {
  openAddress(buildValues.downloadUrl || `${websiteOrigin}/download`).catch((error) =>
    console.warn('The download could not be opened:', error),
  );
}

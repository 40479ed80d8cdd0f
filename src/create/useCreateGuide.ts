import { isInHtml } from '#/net/characterKinds';
import { websiteOrigin } from '#/net/website';
import { openInAppBrowser } from '#/platform/links/inAppBrowser';

export function useCreateGuide(contentType?: number) {
  const path = isInHtml(contentType) ? '/docs/html_creator_guide.pdf' : '/creators-guide';
  return { handleGuidePress: () => openInAppBrowser(websiteOrigin + path) };
}

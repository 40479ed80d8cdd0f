import { websiteOrigin } from '#/net/website';
import { openInAppBrowser } from '#/platform/links/inAppBrowser';
import { ContentType } from './stores/characterFields';

export function useCreateGuide(contentType?: number) {
  const path = contentType === ContentType.Html ? '/docs/html_creator_guide.pdf' : '/creators-guide';
  return { handleGuidePress: () => openInAppBrowser(websiteOrigin + path) };
}

import { buildValues } from '#/platform/device/appInfo';
import { analyticsSdk, type EventParams } from '#/platform/vendors/analyticsSdk';

/** Screens raise these, but nobody reads them: they are too many to be worth their upload. */
const dropped = new Set([
  'search_content_exposure',
  'character_page_exposure',
  'character_memory_tab_exposure',
  'character_memory_content_exposure',
]);

/** Tells the analytics service that something happened. */
export function sendEvent(name: string, params?: EventParams, pageName?: string): void {
  if (dropped.has(name)) return;
  if (buildValues.printEvents) console.info(`Event ${name}`, params ?? '', pageName ?? '');
  if (params && pageName) analyticsSdk?.onEventWithParamsAndPageName(name, params, pageName);
  else if (params) analyticsSdk?.onEventWithParams(name, params);
  else if (pageName) analyticsSdk?.onEventWithPageName(name, pageName);
  else analyticsSdk?.onEvent(name);
}

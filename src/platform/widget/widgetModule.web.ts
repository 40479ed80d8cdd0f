import { getKeyValueStore } from '#/platform/storage/keyValueStore';
import type { WidgetModule } from './widgetModule';

/** A browser has no home screen: its widget takes everything and shows nothing, so that its pages can be used. */
export const widgetModule: WidgetModule = {
  updateWidgetData: async () => {},
  requestPinWidget: async () => {},
};

export const isAndroidWidgetSupported = true;

export const widgetStorage = getKeyValueStore('widget-group');

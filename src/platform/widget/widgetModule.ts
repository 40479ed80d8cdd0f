import { Platform } from 'react-native';
import {
  registerWidgetTaskHandler,
  requestPinWidget,
  requestWidgetUpdate,
  type WidgetInfo,
} from 'react-native-android-widget';
import { getKeyValueStore } from '#/platform/storage/keyValueStore';
import { drawWidget, type WidgetFace } from './drawWidget';

/** The home-screen widget's native part. It redraws itself from what it is given. */
export interface WidgetModule {
  updateWidgetData?(payload: string): Promise<unknown>;
  /** Asks the user to place the widget on the home screen. */
  requestPinWidget?(payload?: string): Promise<unknown>;
}

/** As `app.config.ts` names it. */
const widgetName = 'CharacterWidget';
const PAYLOAD = 'payload';

type Describe = (payload: string | undefined) => Promise<WidgetFace | undefined>;

let describe: Describe | undefined;

const renderWidget = async (info: WidgetInfo) =>
  drawWidget(await describe?.(widgetStorage.getString(PAYLOAD)), info);

/** Says what a payload shows. From then on the system can have the widget drawn, also while the app is closed. */
export function registerWidget(describePayload: Describe): void {
  describe = describePayload;
  registerWidgetTaskHandler(async (task) => task.renderWidget(await renderWidget(task.widgetInfo)));
}

export const widgetModule: WidgetModule = {
  updateWidgetData(payload) {
    widgetStorage.set(PAYLOAD, payload);
    return requestWidgetUpdate({ widgetName, renderWidget });
  },
  requestPinWidget(payload) {
    if (payload) widgetStorage.set(PAYLOAD, payload);
    return requestPinWidget({ widgetName });
  },
};

export const ANDROID_WIDGET_MIN_SDK = 26;

/** Whether the widget can be offered: the system can place it (Android 8 on). */
export const isAndroidWidgetSupported =
  typeof Platform.Version === 'number' && Platform.Version >= ANDROID_WIDGET_MIN_SDK;

/** Values that the app and the widget share, apart from the app's own. */
export const widgetStorage = getKeyValueStore('widget-group');

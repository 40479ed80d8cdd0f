import { NativeModules, Platform } from 'react-native';
import { getKeyValueStore } from './keyValueStore';

/** The home-screen widget's native part. It redraws itself from what it is given. */
export interface WidgetModule {
  updateWidgetData?(payload: string): Promise<unknown>;
  /** Asks the user to place the widget on the home screen. */
  requestPinWidget?(payload?: string): Promise<unknown>;
}

/** Missing in builds without the widget. */
export const widgetModule: WidgetModule | undefined = NativeModules.WidgetUpdateModule;

export const ANDROID_WIDGET_MIN_SDK = 26;

/** Whether the widget can be offered: the build has it, and the system can place it (Android 8 on). */
export const isAndroidWidgetSupported =
  !!widgetModule && typeof Platform.Version === 'number' && Platform.Version >= ANDROID_WIDGET_MIN_SDK;

/** Values that the app and the widget share, apart from the app's own. */
export const widgetStorage = getKeyValueStore('widget-group');

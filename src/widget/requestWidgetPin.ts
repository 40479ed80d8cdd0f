import { keyValueStore } from '#/platform/storage/keyValueStore';
import { widgetModule } from '#/platform/widget/widgetModule';
import { WIDGET_PAYLOAD_KEY } from './useWidget';

/** Lets the system ask whether the widget shall be placed on the home screen. */
export async function requestWidgetPin(): Promise<void> {
  try {
    await widgetModule?.requestPinWidget?.(keyValueStore.getString(WIDGET_PAYLOAD_KEY));
  } catch (error) {
    console.warn('Android widget pin request failed', error);
  }
}

import { deviceInfo } from '#/platform/device/deviceInfo';
import { formatBytes } from '#/ui/text/counts';

/** What support is told about the phone, as JSON. */
export const describeDevice = (): string =>
  JSON.stringify({
    OsVersion: `${deviceInfo.osName} ${deviceInfo.osVersion}`,
    PlatformApiLevel: String(deviceInfo.platformVersion),
    TotalMemory: deviceInfo.totalMemory ? formatBytes(deviceInfo.totalMemory) : 'Unknown',
    DeviceType: deviceInfo.isTablet ? 'Tablet' : 'Phone',
    Brand: deviceInfo.brand || 'Null',
    ModelName: deviceInfo.model || 'Null',
  });

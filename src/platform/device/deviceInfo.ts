import { getAndroidId } from 'expo-application';
import {
  brand,
  DeviceType,
  deviceType,
  isDevice,
  modelName,
  osName,
  osVersion,
  totalMemory,
} from 'expo-device';
import { Platform } from 'react-native';

export const deviceInfo = {
  osName: osName ?? 'Android',
  osVersion: osVersion ?? '',
  /** On Android the API level, such as 34. */
  platformVersion: Platform.Version,
  brand: brand ?? '',
  model: modelName ?? '',
  /** In bytes; 0 where it isn't known. */
  totalMemory: totalMemory ?? 0,
  isTablet: deviceType === DeviceType.TABLET,
  /** False on an emulator and in a browser. */
  isPhysical: isDevice,
};

/** The device's unique id, the same for as long as the app stays installed. */
export const getDeviceId = (): string => getAndroidId();

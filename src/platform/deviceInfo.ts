import { getAndroidId } from 'expo-application';
import { isDevice, modelName, osName, osVersion } from 'expo-device';
import { Platform } from 'react-native';

export const deviceInfo = {
  osName: osName ?? 'Android',
  osVersion: osVersion ?? '',
  /** On Android the API level, such as 34. */
  platformVersion: Platform.Version,
  model: modelName ?? '',
  /** False on an emulator and in a browser. */
  isPhysical: isDevice,
};

/** The device's unique id, the same for as long as the app stays installed. */
export const getDeviceId = (): string => getAndroidId();

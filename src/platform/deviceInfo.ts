import { getAndroidId } from 'expo-application';
import { isDevice, modelName, osName, osVersion } from 'expo-device';

export const deviceInfo = {
  osName: osName ?? 'Android',
  osVersion: osVersion ?? '',
  model: modelName ?? '',
  /** False on an emulator and in a browser. */
  isPhysical: isDevice,
};

/** The device's unique id, the same for as long as the app stays installed. */
export const getDeviceId = (): string => getAndroidId();

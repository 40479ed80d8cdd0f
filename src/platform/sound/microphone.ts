import {
  AudioModule,
  type AudioRecorder,
  getRecordingPermissionsAsync,
  type RecordingOptions,
  requestRecordingPermissionsAsync,
} from 'expo-audio';
import { Linking } from 'react-native';

export const hasMicrophonePermission = async (): Promise<boolean> =>
  (await getRecordingPermissionsAsync()).granted;

export const askForMicrophone = async (): Promise<boolean> =>
  (await requestRecordingPermissionsAsync()).granted;

/** Where a refusal can be taken back. */
export const openMicrophoneSettings = (): Promise<void> => Linking.openSettings();

export const createRecorder = (options: RecordingOptions): AudioRecorder =>
  new AudioModule.AudioRecorder({ ...options, ...options.android });

import { getCalendars, getLocales } from 'expo-localization';

export interface DeviceLocale {
  /** For example "pt-BR". */
  languageTag: string;
  languageCode: string | null;
  regionCode: string | null;
}

/** The languages that the user prefers, the dearest first. */
export const getDeviceLocales = (): DeviceLocale[] => getLocales();

/** For example "Europe/Berlin". */
export const getTimeZone = (): string => getCalendars()[0]?.timeZone ?? '';

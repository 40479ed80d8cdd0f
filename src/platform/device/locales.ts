import { getCalendars, getLocales } from 'expo-localization';

export interface DeviceLocale {
  /** For example "pt-BR". */
  languageTag: string;
  languageCode: string | null;
  regionCode: string | null;
}

/** The languages that the user prefers, the dearest first. */
export const getDeviceLocales = (): DeviceLocale[] => getLocales();

export interface NumberMarks {
  /** Between thousands; some languages write 1234 without. */
  thousands: string;
  decimals: string;
}

/** How the device writes numbers. */
export function getNumberMarks(): NumberMarks {
  const [{ digitGroupingSeparator, decimalSeparator }] = getLocales();
  return { thousands: digitGroupingSeparator ?? '', decimals: decimalSeparator ?? '.' };
}

/** For example "Europe/Berlin". */
export const getTimeZone = (): string => getCalendars()[0]?.timeZone ?? '';

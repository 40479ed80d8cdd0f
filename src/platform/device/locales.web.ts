import type { DeviceLocale } from './locales';

/** Read from the tags alone: asking the browser for more takes a good part of the app's start. */
export const getDeviceLocales = (): DeviceLocale[] =>
  navigator.languages.map((languageTag) => {
    const [languageCode, ...parts] = languageTag.split('-');
    const regionCode = parts.find((part) => /^([a-z]{2}|\d{3})$/i.test(part)) ?? null;
    return { languageTag, languageCode: languageCode || null, regionCode };
  });

export const getTimeZone = (): string => Intl.DateTimeFormat().resolvedOptions().timeZone;

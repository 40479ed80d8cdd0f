import type { DeviceLocale, NumberMarks } from './locales';

/** Read from the tags alone: asking the browser for more takes a good part of the app's start. */
export const getDeviceLocales = (): DeviceLocale[] =>
  navigator.languages.map((languageTag) => {
    const [languageCode, ...parts] = languageTag.split('-');
    const regionCode = parts.find((part) => /^([a-z]{2}|\d{3})$/i.test(part)) ?? null;
    return { languageTag, languageCode: languageCode || null, regionCode };
  });

/** The marks of thousands and decimals, and where they are written so. */
const numberMarks: [thousands: string, decimals: string, languageTags: string][] = [
  [',', '.', 'en en-AU en-CA en-GB en-IE en-IN en-NZ en-US es-MX es-US fil fil-PH ja ja-JP ko ko-KR'],
  [',', '.', 'ms ms-MY th th-TH zh zh-CN zh-HK zh-TW'],
  ['.', ',', 'da da-DK de de-DE id id-ID nl nl-BE nl-NL pt pt-BR ro ro-RO tr tr-TR vi vi-VN'],
  ['\u00a0', ',', 'cs cs-CZ de-AT fi fi-FI nb nb-NO no ru ru-RU sv sv-SE'],
  ['\u202f', ',', 'fr fr-FR'],
  ['', ',', 'es es-ES hu hu-HU it it-IT pl pl-PL pt-PT'],
];

/**
 * The first use of `Intl` takes a browser a tenth of the app's start, whose first screen shows such numbers: most
 * people are spared it.
 */
export function getNumberMarks(): NumberMarks {
  const known = numberMarks.find(([, , tags]) => tags.split(' ').includes(navigator.language));
  if (known) return { thousands: known[0], decimals: known[1] };
  const parts = new Intl.NumberFormat().formatToParts(1234.5);
  const mark = (wanted: string) => parts.find(({ type }) => type === wanted)?.value ?? '';
  return { thousands: mark('group'), decimals: mark('decimal') };
}

export const getTimeZone = (): string => Intl.DateTimeFormat().resolvedOptions().timeZone;

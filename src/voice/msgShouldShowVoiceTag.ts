/** The app's language codes, and the names that the service's voices have for them. */
export const VOICE_LANGUAGE_MAP: Record<string, string> = {
  zh: 'Chinese',
  'zh-cn': 'Chinese',
  'zh-hans': 'SimplifiedChinese',
  'zh-tw': 'TraditionalChinese',
  en: 'English',
  de: 'German',
  es: 'Spanish',
  ja: 'Japanese',
  ko: 'Korean',
  fr: 'French',
  it: 'Italian',
  ru: 'Russian',
  pt: 'Portuguese',
  'pt-pt': 'PortugalPortuguese',
  'pt-br': 'BrazilianPortuguese',
  nl: 'Dutch',
  cs: 'Czech',
  fi: 'Finnish',
  pl: 'Polish',
  hu: 'Hungarian',
  ro: 'Romanian',
  no: 'Norwegian',
  da: 'Danish',
  sv: 'Swedish',
  th: 'Thai',
  vi: 'Vietnamese',
  id: 'Indonesian',
  ms: 'Malay',
  fil: 'Filipino',
  ar: 'Arabic',
  tr: 'Turkish',
};

/**
 * A message can be heard when it is in the app's language. The replies of a translated character are; its
 * greeting is still spoken as it was written. Characters give their language by name or by code.
 */
export function msgShouldShowVoiceTag(
  isTranslated: boolean | undefined,
  appLanguage: string,
  characterLanguage = 'English',
  isGreeting = false,
): boolean {
  if (isTranslated && !isGreeting) return true;
  const name = VOICE_LANGUAGE_MAP[appLanguage];
  return !!name && [name, appLanguage].includes(characterLanguage);
}

import dayjs from 'dayjs';

/** A time that the service didn't name, or named oddly, is no "Invalid Date" on any page. */
dayjs.extend((_options, { prototype }) => {
  const { format } = prototype;
  prototype.format = function (pattern) {
    return this.isValid() ? format.call(this, pattern) : '';
  };
});

/** Month names, date patterns and phrases of each language but English, under the app's own codes. */
const loaders: Record<string, (() => Promise<{ default: ILocale }>) | undefined> = {
  cs: () => import('dayjs/locale/cs'),
  da: () => import('dayjs/locale/da'),
  de: () => import('dayjs/locale/de'),
  es: () => import('dayjs/locale/es'),
  fi: () => import('dayjs/locale/fi'),
  fil: () => import('dayjs/locale/tl-ph'),
  fr: () => import('dayjs/locale/fr'),
  hu: () => import('dayjs/locale/hu'),
  id: () => import('dayjs/locale/id'),
  it: () => import('dayjs/locale/it'),
  ja: () => import('dayjs/locale/ja'),
  ko: () => import('dayjs/locale/ko'),
  ms: () => import('dayjs/locale/ms'),
  nl: () => import('dayjs/locale/nl'),
  no: () => import('dayjs/locale/nb'),
  pl: () => import('dayjs/locale/pl'),
  pt: () => import('dayjs/locale/pt'),
  'pt-br': () => import('dayjs/locale/pt-br'),
  ro: () => import('dayjs/locale/ro'),
  ru: () => import('dayjs/locale/ru'),
  sv: () => import('dayjs/locale/sv'),
  th: () => import('dayjs/locale/th'),
  tr: () => import('dayjs/locale/tr'),
  vi: () => import('dayjs/locale/vi'),
  'zh-cn': () => import('dayjs/locale/zh-cn'),
  'zh-tw': () => import('dayjs/locale/zh-tw'),
};

const nameOf = (language: string) => (language === 'zh' ? 'zh-cn' : language);

/** Fetches what dates in a language need; gives nothing when there is nothing to fetch. */
export function loadDateLocale(language: string): Promise<void> | undefined {
  const name = nameOf(language);
  if (name in dayjs.Ls) return undefined;
  return loaders[name]?.().then(
    ({ default: data }) => {
      dayjs.locale({ ...data, name }, undefined, true);
    },
    (error) => console.warn(`Dates in "${language}" could not be loaded:`, error),
  );
}

/** The language of every date that is formatted from now on; English while its data are missing. */
export function setDateLocale(language: string): void {
  const name = nameOf(language);
  const there = name in dayjs.Ls;
  if (!there) loadDateLocale(name);
  dayjs.locale(there ? name : 'en');
}

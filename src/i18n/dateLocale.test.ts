import dayjs from 'dayjs';
import { loadDateLocale, setDateLocale } from './dateLocale';
import { SUPPORTED_LANGUAGES } from './languages';

test('every language has its dates, under its own code', async () => {
  await Promise.all(SUPPORTED_LANGUAGES.map(loadDateLocale));
  for (const language of SUPPORTED_LANGUAGES) {
    setDateLocale(language);
    expect(dayjs.locale()).toBe(language);
  }
  setDateLocale('no');
  expect(dayjs('2026-05-17').format('MMMM')).toBe('mai');
});

test('an unknown language does not keep the last one', () => {
  setDateLocale('de');
  setDateLocale('xx');
  expect(dayjs('2026-05-17').format('MMMM')).toBe('May');
});

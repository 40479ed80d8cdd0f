import { getNumberMarks } from './locales.web';

test.each([
  'en-US',
  'es-ES',
  'es-MX',
  'fr-FR',
  'ja-JP',
  'pl-PL',
  'pt-BR',
  'pt-PT',
  'ru-RU',
  'tr-TR',
  'zh-TW',
])('the numbers of %s are known as its people write them', (language) => {
  jest.spyOn(navigator, 'language', 'get').mockReturnValue(language);
  const { thousands, decimals } = getNumberMarks();
  expect(`1${thousands}234${decimals}5`).toBe((1234.5).toLocaleString(language));
});

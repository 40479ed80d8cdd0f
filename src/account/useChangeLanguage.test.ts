import { act, renderHook } from '@testing-library/react';
import { i18n } from '#/i18n/i18n';
import { getUser, setUserLanguage } from '#/net/userApi';
import { useUserStore } from '#/stores/useUserStore';
import { useChangeLanguage } from './useChangeLanguage';
import { useConfigPersistStore } from './useConfigPersistStore';
import { useUserAction } from './useUserAction';

jest.mock('#/net/userApi');
jest.mock('./guideStatusApi', () => ({
  getGuideStatus: async () => ({}),
  updateGuideStatus: async () => null,
}));
const save = jest.mocked(setUserLanguage);

const listed = ['en', 'ja', 'pt-br'].map((language_code) => ({ language_code, display: language_code }));

beforeEach(() => {
  save.mockReset().mockResolvedValue(null);
  useConfigPersistStore.setState({ supportedLanguages: listed });
  useUserStore.setState({ userId: '1', languageCode: 'pt-br' });
});

test('the saved language is marked, and a confirmed choice is shown, saved and read back', async () => {
  jest.mocked(getUser).mockResolvedValue({ user_id: '1', language_code: 'ja', nickname: 'Ada' });
  const { result } = renderHook(useChangeLanguage);
  expect(result.current).toMatchObject({ selectedLanguage: 'pt-br', tempSelectedLanguage: 'pt-br' });
  expect(i18n.language).toBe('pt-br');
  expect(await result.current.handleDone()).toBeUndefined();

  act(() => result.current.handleLanguageSelect('ja'));
  expect(i18n.language).toBe('pt-br');
  await act(async () => expect(await result.current.handleDone()).toBe(true));
  expect(save.mock.calls).toEqual([['ja']]);
  expect(result.current.selectedLanguage).toBe('ja');
  expect(useUserStore.getState()).toMatchObject({ languageCode: 'ja', nickname: 'Ada' });
});

test('a refused save keeps the new language on the device', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  save.mockRejectedValue(new Error('offline'));
  const { result } = renderHook(useChangeLanguage);
  act(() => result.current.handleLanguageSelect('ja'));
  await act(async () => expect(await result.current.handleDone()).toBe(false));
  expect(i18n.language).toBe('ja');
  expect(result.current.selectedLanguage).toBe('ja');
});

test.each([
  ['zh-Hant-TW', 'en'],
  ['ja-JP', 'ja'],
  ['de-DE', undefined],
])('without a saved language, a device set to %s marks %s', (locale, marked) => {
  jest.spyOn(navigator, 'languages', 'get').mockReturnValue([locale]);
  useUserStore.setState({ languageCode: null });
  expect(renderHook(useChangeLanguage).result.current.selectedLanguage).toBe(marked);
});

test('the late answer to one choice does not undo the next', async () => {
  let answer = () => {};
  jest
    .mocked(getUser)
    .mockReturnValueOnce(
      new Promise((resolve) => {
        answer = () => resolve({ user_id: '1', language_code: 'ja' });
      }),
    )
    .mockResolvedValueOnce({ user_id: '1', language_code: 'en' });
  const { result } = renderHook(useChangeLanguage);
  for (const code of ['ja', 'en']) {
    act(() => result.current.handleLanguageSelect(code));
    await act(() => result.current.handleDone());
  }
  await act(async () => answer());
  expect(i18n.language).toBe('en');
});

test('while a choice is being saved, neither the page nor an older answer brings back the language before', async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  let answer = () => {};
  save.mockReturnValueOnce(
    new Promise((resolve) => {
      answer = () => resolve(null);
    }),
  );
  jest.mocked(getUser).mockResolvedValueOnce({ user_id: '1', language_code: 'pt-br' });
  const first = renderHook(useChangeLanguage);
  act(() => first.result.current.handleLanguageSelect('ja'));
  act(() => void first.result.current.handleDone());
  first.unmount();
  await renderHook(useUserAction).result.current.updateUserInfo();

  const { result } = renderHook(useChangeLanguage);
  expect(result.current).toMatchObject({ selectedLanguage: 'ja', tempSelectedLanguage: 'ja' });
  act(() => result.current.handleLanguageSelect('en'));
  jest.mocked(getUser).mockRejectedValueOnce(new Error('offline'));
  await act(async () => answer());
  expect(result.current).toMatchObject({ selectedLanguage: 'ja', tempSelectedLanguage: 'en' });
  expect(i18n.language).toBe('ja');
  expect(renderHook(useChangeLanguage).result.current.selectedLanguage).toBe('ja');
});

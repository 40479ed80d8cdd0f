import { act, renderHook } from '@testing-library/react';
import { getVoicesList, type VoiceListItem } from '#/voice/voiceApi';
import { useVoiceLibrary } from './useVoiceLibrary';

jest.mock('#/voice/voiceApi');
jest.useFakeTimers();

test('only the newest search counts, paging ends with a short page, and each visit asks anew', async () => {
  jest.mocked(getVoicesList).mockImplementation(async ({ page, search_term } = {}) => {
    await new Promise((resolve) => setTimeout(resolve, search_term ? 10 : 1000));
    // A service may send more than it was asked for, and a voice twice.
    return Array.from({ length: page ? 3 : 21 }, (_, at) => {
      return { voice_id: `${at + 20 * (page ?? 0)}`, name: search_term } as VoiceListItem;
    });
  });
  const { result, unmount } = renderHook(() => useVoiceLibrary('female'));
  act(() => result.current.search(' w'));
  act(() => result.current.search(' warm '));
  await act(() => jest.advanceTimersByTimeAsync(2000));
  for (let ends = 0; ends < 2; ends++) {
    act(() => result.current.loadMore());
    await act(() => jest.advanceTimersByTimeAsync(100));
  }
  expect(result.current.voices.map(({ name }) => name)).toEqual(Array(23).fill('warm'));
  expect(getVoicesList).toHaveBeenCalledTimes(3);

  unmount();
  await jest.advanceTimersByTimeAsync(2000);
  renderHook(() => useVoiceLibrary('female'));
  await act(() => jest.advanceTimersByTimeAsync(2000));
  expect(getVoicesList).toHaveBeenCalledTimes(4);
});

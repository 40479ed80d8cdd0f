import { act, renderHook } from '@testing-library/react';
import { AppEventEmitter } from '#/platform/AppEventEmitter';
import { useEnterInteractiveMode } from './useEnterInteractiveMode';

const mockNavigation = { preload: jest.fn(), replace: jest.fn() };
jest.mock('@react-navigation/native', () => ({ useNavigation: () => mockNavigation }));

const ready = (characterId: string) => AppEventEmitter.emit('INTERACTIVE_PRELOAD_READY', { characterId });

test.each<[string, (leave: () => void) => void, number, number]>([
  ['its scene is ready', () => ready('7'), 1, 1],
  ["another chat's scene is ready", () => ready('8'), 0, 1],
  ['the chat was left', (leave) => leave(), 0, 0],
])('the switch to the scene, when %s', (_case, happen, atOnce, inTheEnd) => {
  jest.useFakeTimers();
  mockNavigation.replace.mockClear();
  const { result, unmount } = renderHook(() => useEnterInteractiveMode('7'));
  act(() => result.current.enter());
  act(() => happen(unmount));
  expect(mockNavigation.replace).toHaveBeenCalledTimes(atOnce);
  act(() => void jest.advanceTimersByTime(8000));
  expect(mockNavigation.replace).toHaveBeenCalledTimes(inTheEnd);
});

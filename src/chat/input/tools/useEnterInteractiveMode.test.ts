import { act, renderHook } from '@testing-library/react';
import { AppEventEmitter } from '#/platform/AppEventEmitter';
import { useEnterInteractiveMode } from './useEnterInteractiveMode';

const mockNavigation = { preload: jest.fn(), replace: jest.fn() };
jest.mock('@react-navigation/native', () => ({ useNavigation: () => mockNavigation }));
let mockIsInFront = true;
jest.mock('#/ui/useScreenFocus', () => ({ useScreenFocus: () => mockIsInFront }));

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

test('a page that was opened meanwhile stays: the scene comes when the chat is back', () => {
  mockNavigation.replace.mockClear();
  const { result, rerender } = renderHook(() => useEnterInteractiveMode('7'));
  act(() => result.current.enter());
  mockIsInFront = false;
  act(() => ready('7'));
  expect(mockNavigation.replace).not.toHaveBeenCalled();
  mockIsInFront = true;
  rerender();
  expect(mockNavigation.replace).toHaveBeenCalledTimes(1);
});

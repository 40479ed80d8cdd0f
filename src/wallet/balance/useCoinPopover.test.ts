import { act, renderHook } from '@testing-library/react';
import { useGuideStatusStore } from '#/account/useGuideStatusStore';
import { useGuideTurn } from '#/ui/overlays/useGuideTurn';
import { useCoinPopover } from './useCoinPopover';

test('the hint never lies over a guide, nor a guide over the hint', () => {
  jest.useFakeTimers();
  useGuideStatusStore.setState({ dataState: 'ready', guideStatus: {} });
  const earlier = renderHook(() => useGuideTurn(true));
  const hint = renderHook(useCoinPopover);
  act(() => jest.advanceTimersByTime(400));
  expect(hint.result.current.isOpen).toBe(false);
  earlier.unmount();
  expect(hint.result.current.isOpen).toBe(true);
  const later = renderHook(() => useGuideTurn(true));
  expect(later.result.current).toBe(false);
});

import { act, renderHook } from '@testing-library/react';
import { GuideRegistryKey } from './guideStatus';
import { useChatPersistStore } from './useChatPersistStore';
import { useFirstTimeGuide } from './useFirstTimeGuide';
import { useGuideStatusStore } from './useGuideStatusStore';

const key = GuideRegistryKey.STORY_FIRST_ENTER_SHOWN;

test.each([
  ['nothing', undefined, true, true],
  ['nothing', undefined, false, false],
  ['that it was not seen', false, false, true],
  ['that it was seen', true, true, false],
])('when the server knows %s (%s) and the device says %s, a guide is due: %s', (_, seen, first, due) => {
  useGuideStatusStore.setState({ guideStatus: { [key]: seen } });
  useChatPersistStore.setState({ firstEnterStory: first });
  const { result } = renderHook(() => useFirstTimeGuide(key));
  expect(result.current.isDue).toBe(due);
  act(() => result.current.markSeen());
  expect(result.current.isDue).toBe(false);
  // The server's flags may not be there the next time.
  expect(useChatPersistStore.getState().firstEnterStory).toBe(false);
});

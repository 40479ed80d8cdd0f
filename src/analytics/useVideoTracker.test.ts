import { renderHook } from '@testing-library/react';
import { AppState, type AppStateStatus } from 'react-native';
import { getKeyValueStore } from '#/platform/storage/keyValueStore';
import { useVideoTracker } from './useVideoTracker';

test('each stretch of watching leaves a record, also across a trip to the background', () => {
  jest.useFakeTimers({ now: 0 });
  jest.spyOn(console, 'log').mockImplementation(() => {});
  let changeState!: (state: AppStateStatus) => void;
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    changeState = listener;
    return { remove: () => {} };
  });

  const { rerender, unmount } = renderHook(({ active }) => useVideoTracker('showcase', active), {
    initialProps: { active: true },
  });
  jest.advanceTimersByTime(999);
  rerender({ active: false });
  rerender({ active: true });
  jest.advanceTimersByTime(1999);
  changeState('inactive');
  changeState('background');
  jest.advanceTimersByTime(60_000);
  changeState('active');
  jest.advanceTimersByTime(3000);
  unmount();

  const log = JSON.parse(getKeyValueStore('video-tracker-storage').getString('video_usage_tracking')!);
  expect(log).toEqual({
    moment: [],
    reels: [],
    showcase: [
      { duration: 1, start_time: 999, end_time: 2998 },
      { duration: 3, start_time: 62_998, end_time: 65_998 },
    ],
    chatDetail: [],
    profile: [],
  });
});

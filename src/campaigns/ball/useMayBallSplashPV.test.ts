/*
 * Checks that a new account is spared the splash for the whole first run, with the service's
 * answer mocked as one enabled splash.
 */
import { renderHook, waitFor } from '@testing-library/react';
import { keyValueStore } from '#/platform/storage/keyValueStore';
import { useAuthStore } from '#/stores/useAuthStore';
import { useUserStore } from '#/stores/useUserStore';
import { useMayBallSplashPV } from './useMayBallSplashPV';

jest.mock('#/account/guideStatusApi');
jest.mock('#/campaigns/campaignApi', () => ({
  getMayBallSplashPVCurrent: async () => ({ enabled: true, pv_id: 'one', video_url: 'clip', end_at: 5 }),
}));

/**
 * Mounts the hook afresh for each call, and waits for the decision because `shouldShow` is false
 * before it too.
 */
async function isShownTo(userId: string) {
  useUserStore.setState({ userId });
  const { result, unmount } = renderHook(() => useMayBallSplashPV(true));
  await waitFor(() => expect(result.current.isDecided).toBe(true));
  unmount();
  return result.current.shouldShow;
}

test('a new account sees no splash before its second start', async () => {
  useAuthStore.setState({ isNewUser: true });
  // Ann's second visit finds her key stored, but the module still remembers her as this run's
  // newcomer.
  expect([await isShownTo('ann'), await isShownTo('ann')]).toEqual([false, false]);
  // A key stored beforehand stands for an earlier run, so Bob never becomes the newcomer.
  keyValueStore.set('may_ball_splash_pv_bob_new_user_first_home_entered', 'true');
  expect(await isShownTo('bob')).toBe(true);
});

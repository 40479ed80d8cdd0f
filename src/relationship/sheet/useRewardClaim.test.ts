import { act, renderHook } from '@testing-library/react';
import { AppEventEmitter } from '#/platform/AppEventEmitter';
import { claimReward, getRewardList } from '#/relationship/relationshipApi';
import type { RewardEntry } from '#/relationship/types';
import { useToastStore } from '#/ui/toasts/showToast';
import { useRewardClaim } from './useRewardClaim';

jest.mock('#/relationship/relationshipApi');
jest.mock('#/wallet/useUserWallet');

test.each([
  ['answered with a yes', { claimed: true }, 'achievable', 'Claim reward successfully'],
  ['answered with nothing', null, 'granted', 'Claim reward failed'],
  ['carried out without an answer', undefined, 'granted', 'Claim reward successfully'],
  ['never received', undefined, 'achievable', 'Claim reward failed'],
] as const)('a claim that was %s', async (_, answer, status, notice) => {
  const claimData = { character_id: '7', need_sub_level: 85, reward_code: 'gem_refund_2000' };
  const reward = { reward_code: claimData.reward_code, status } as RewardEntry;
  if (answer === undefined) jest.mocked(claimReward).mockRejectedValue(new Error('Network Error'));
  else jest.mocked(claimReward).mockResolvedValue(answer);
  jest.mocked(getRewardList).mockResolvedValue([{ level: 85, rewards: [reward] }]);
  const { result } = renderHook(() => useRewardClaim('7'));
  act(() => AppEventEmitter.emit('claimRewardData', { claimData }));
  await act(() => result.current.dismiss());
  expect(useToastStore.getState().toast?.text2).toBe(notice);
});

import { create } from 'zustand';
import { persist } from 'zustand/middleware';
import { isRecord, mergeFitting } from '#/lib/shapes';
import { deviceStorage } from '#/platform/storage/deviceStorage';
import { clearWithUser } from '#/stores/userData';
import type { UserWalletInfo } from './types';

export const DefaultUserWalletInfo: UserWalletInfo = {
  gemAmount: 0,
  leftFreeMsgAmount: 0,
  nextRefreshTime: 0,
  totalMsgAmount: 0,
  coinAmount: 0,
  totalAmount: 0,
};

interface WalletState {
  userWalletInfo: UserWalletInfo;
  /** The gems of an invitation code have been claimed. */
  userHasInvitationGem: boolean;
  setUserWalletInfo: (info: UserWalletInfo) => void;
  setUserHasInvitationGem: (has: boolean) => void;
}

const empty = { userWalletInfo: DefaultUserWalletInfo, userHasInvitationGem: false };

/** The balances as the service last told them. Every screen reads them here. */
export const useSubscribeState = create<WalletState>()(
  persist(
    (set) => ({
      ...empty,
      setUserWalletInfo: (userWalletInfo) => set({ userWalletInfo }),
      setUserHasInvitationGem: (userHasInvitationGem) => set({ userHasInvitationGem }),
    }),
    {
      name: 'subscribe-storage',
      storage: deviceStorage,
      merge(stored, current) {
        const state = mergeFitting(stored, current);
        // The one text among the numbers.
        const isUnlimited =
          isRecord(stored) &&
          isRecord(stored.userWalletInfo) &&
          stored.userWalletInfo.totalMsgAmount === 'inf';
        const unlimited = isUnlimited && ({ leftFreeMsgAmount: 'inf', totalMsgAmount: 'inf' } as const);
        return {
          ...state,
          userWalletInfo: { ...DefaultUserWalletInfo, ...state.userWalletInfo, ...unlimited },
        };
      },
    },
  ),
);

clearWithUser(() => useSubscribeState.setState(empty));

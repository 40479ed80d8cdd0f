import { useEffect } from 'react';
import { useScreenFocus } from '#/ui/useScreenFocus';
import type { UserWalletInfo } from './types';
import { useSubscribeState } from './useSubscribeState';
import { refreshWallet } from './useUserWallet';

/** The balances, for a page that shows them: they are fetched whenever it comes to the front. */
export function useFreshWallet(): UserWalletInfo {
  const isFocused = useScreenFocus();
  useEffect(() => {
    if (isFocused) refreshWallet();
  }, [isFocused]);
  return useSubscribeState((state) => state.userWalletInfo);
}

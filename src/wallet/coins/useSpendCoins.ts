import { useRef } from 'react';
import { sendOnce } from '#/wallet/sendOnce';
import { useSubscribeState } from '#/wallet/useSubscribeState';
import { refreshWallet } from '#/wallet/useUserWallet';

interface Attempt {
  coins: number;
  /** The balance when it was sent. */
  before: number;
}

/** Nothing when the wallet does not answer. */
async function wasBooked({ coins, before }: Attempt): Promise<boolean | undefined> {
  const wallet = await refreshWallet();
  return wallet && Math.round(before - wallet.coinAmount) >= coins;
}

/** Sends an exchange or a withdrawal. Where the answer is lost, the wallet tells what became of it. */
export function useSpendCoins() {
  /** An attempt after which the wallet was silent too. It is looked into before it is sent again. */
  const doubtful = useRef<Attempt>(undefined);

  return async <Reply>(coins: number, send: () => Promise<Reply>): Promise<Reply | undefined> => {
    const last = doubtful.current;
    if (last) {
      const isBooked = await wasBooked(last);
      if (isBooked !== undefined) doubtful.current = undefined;
      if (isBooked && last.coins === coins) return undefined;
      // Whoever has changed the amount sees first what the last attempt has taken after all.
      if (isBooked !== false) throw new Error('The last attempt was in doubt');
    }
    const attempt = { coins, before: useSubscribeState.getState().userWalletInfo.coinAmount };
    const reply = await sendOnce(send, async () => {
      const isBooked = await wasBooked(attempt);
      if (isBooked === undefined) doubtful.current = attempt;
      return isBooked;
    });
    // The next attempt is measured from this balance, also when the wallet is slow to tell it.
    if (reply !== undefined) {
      const { userWalletInfo, setUserWalletInfo } = useSubscribeState.getState();
      const coinAmount = Math.min(userWalletInfo.coinAmount, attempt.before - coins);
      setUserWalletInfo({ ...userWalletInfo, coinAmount });
      refreshWallet();
    }
    return reply;
  };
}

import { sendOnce } from './sendOnce';
import { useSubscribeState } from './useSubscribeState';
import { refreshWallet } from './useUserWallet';

/** The line broke, and the wallet is silent: nobody can tell whether it was paid for. */
export class UnknownPaymentError extends Error {}

/**
 * Asks for something that costs gems and is made on the service. A broken line ends the call, but not the work:
 * gives nothing where the wallet shows that it was paid for all the same.
 */
export async function payOnce<Reply>(ask: () => Promise<Reply>): Promise<Reply | undefined> {
  const before = useSubscribeState.getState().userWalletInfo.totalAmount;
  let isSilent = false;
  try {
    return await sendOnce(ask, async () => {
      const wallet = await refreshWallet();
      isSilent = !wallet;
      return wallet && wallet.totalAmount < before;
    });
  } catch (error) {
    throw isSilent ? new UnknownPaymentError() : error;
  }
}

import { sendOnce } from './sendOnce';
import { refreshWallet } from './useUserWallet';

/** The line broke, and the wallet is silent: nobody can tell whether it was paid for. */
export class UnknownPaymentError extends Error {}

/**
 * Asks for something that costs gems and is made on the service. A broken line ends the call, but not the work:
 * gives nothing where the wallet shows that it was paid for all the same.
 */
export async function payOnce<Reply>(ask: () => Promise<Reply>): Promise<Reply | undefined> {
  // The balance on screen may lie some replies behind.
  const balance = refreshWallet();
  let isSilent = false;
  try {
    return await sendOnce(ask, async () => {
      const before = await balance;
      const after = await refreshWallet();
      isSilent = !before || !after;
      return before && after && after.totalAmount < before.totalAmount;
    });
  } catch (error) {
    throw isSilent ? new UnknownPaymentError() : error;
  }
}

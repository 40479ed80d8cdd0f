import { ApiResponseError } from '#/net/apiResponse';
import { isStillUser, useUserStore } from '#/stores/useUserStore';

/**
 * Sends something that moves gems or coins. Without the service's own refusal a failure may be a lost answer
 * only: then `wasBooked` finds out, and a yes counts as success, with no reply.
 */
export async function sendOnce<Reply>(
  send: () => Promise<Reply>,
  wasBooked: () => Promise<boolean | undefined>,
): Promise<Reply | undefined> {
  const sender = useUserStore.getState().userId;
  try {
    return await send();
  } catch (error) {
    const isOpen = !(error instanceof ApiResponseError) && isStillUser(sender);
    if (isOpen && (await wasBooked().catch(() => false))) return undefined;
    throw error;
  }
}

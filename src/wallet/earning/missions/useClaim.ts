import { sendOnce } from '#/net/sendOnce';
import type { ClaimState } from '#/wallet/types';
import { useAskedOnFocus } from '#/wallet/useAskedOnFocus';

/** Whether a mission's gems were claimed, as the record under `url` tells, and the claim itself. */
export function useClaim<State extends Partial<ClaimState>>(
  url: string | null,
  ask: () => Promise<State | null | undefined>,
  send: () => Promise<unknown>,
) {
  // An answer without a record is one, too.
  const { data, isAsking, mutate } = useAskedOnFocus(url, async () => (await ask()) ?? ({} as State));
  return {
    state: data,
    isAsking,
    isClaimed: !!data?.has_claimed,
    async claim() {
      await sendOnce(`claim ${url}`, send, async () => (await ask())?.has_claimed).catch((error) => {
        // Another device may have claimed it.
        mutate();
        throw error;
      });
      mutate((known) => ({ ...known, has_claimed: true }) as State);
    },
  };
}

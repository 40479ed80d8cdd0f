import { sendOnce } from '#/net/sendOnce';
import type { ClaimState } from '#/wallet/types';
import { useAskedOnFocus } from '#/wallet/useAskedOnFocus';

/** Whether a mission's gems were claimed, as the record under `url` tells, and the claim itself. */
export function useClaim<State extends Partial<ClaimState>>(
  url: string | null,
  ask: () => Promise<State | null | undefined>,
  send: () => Promise<unknown>,
) {
  const { data, mutate } = useAskedOnFocus(url, ask);
  return {
    state: data,
    isClaimed: !!data?.has_claimed,
    async claim() {
      await sendOnce(`claim ${url}`, send, async () => (await ask())?.has_claimed);
      mutate((known) => ({ ...known, has_claimed: true }) as State);
    },
  };
}

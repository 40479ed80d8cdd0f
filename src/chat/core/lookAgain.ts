import { useUserStore } from '#/stores/useUserStore';

/** After each look. */
const PAUSES_MS = [1000, 2000, 4000, 8000, 15_000, 30_000, 0];

/**
 * When the connection to a reply breaks off, the service may go on writing, and is paid. Looks a few times until what
 * it wrote is there, or its user has gone. A look that fails tells nothing.
 */
export async function lookAgain(isThere: () => Promise<boolean>): Promise<void> {
  const { userId } = useUserStore.getState();
  for (const pause of PAUSES_MS) {
    if (useUserStore.getState().userId !== userId || (await isThere().catch(() => false))) return;
    await new Promise((resolve) => setTimeout(resolve, pause));
  }
}

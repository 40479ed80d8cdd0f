/** The one hunt that all pages show a part of. */
import { create } from 'zustand';
import {
  type CampaignStatus,
  claimEggHuntReward,
  getEggHuntStatus,
  logStatusFailure,
  remainingOf,
} from '#/campaigns/campaignApi';
import { DAY_MS } from '#/campaigns/formatting';
import { logFailure } from '#/net/logFailure';
import { sendOnce } from '#/net/sendOnce';
import { onForeground } from '#/platform/device/onForeground';
import { clearWithUser } from '#/stores/userData';
import { refreshWallet } from '#/wallet/useUserWallet';
import {
  type EggHuntPageKey,
  type EggHuntPlacement,
  getLocalDateKey,
  readTodaysEggs,
  reconcilePlacements,
  writeTodaysEggs,
} from './eggPlan';

/** Seconds. */
const EASTER_EGG_HUNT_DEADLINE = 1_777_248_000;
const STATUS_LIFE_MS = 60_000;

interface EggHuntState {
  placements: EggHuntPlacement[];
  claimingPlacementId: string | null;
  /** The page that shows "You found…". */
  resultPage: EggHuntPageKey | null;
}

const initial: EggHuntState = { placements: [], claimingPlacementId: null, resultPage: null };

export const useHuntStore = create(() => initial);

const isEggHuntExpired = () => Date.now() >= EASTER_EGG_HUNT_DEADLINE * 1000;

/** The latest question for the status. An answer to any other is out of date. */
let asked: { status: Promise<CampaignStatus>; at: number; dateKey: string } | undefined;

clearWithUser(() => {
  asked = undefined;
  useHuntStore.setState(initial);
});

function isBusy(): boolean {
  const { claimingPlacementId, resultPage } = useHuntStore.getState();
  return !!claimingPlacementId || !!resultPage;
}

function lay(userId: string, placements: EggHuntPlacement[]): void {
  writeTodaysEggs(userId, placements);
  useHuntStore.setState({ placements });
}

/** Shows the stored eggs at once, then as many as the service has left. A failure leaves them where they are. */
export async function syncEggs(userId: string, { force = false } = {}): Promise<void> {
  if (isBusy()) return;
  if (isEggHuntExpired()) return lay(userId, []);
  lay(userId, readTodaysEggs(userId));

  const dateKey = getLocalDateKey();
  if (force || asked?.dateKey !== dateKey || Date.now() - asked.at >= STATUS_LIFE_MS) {
    asked = { status: getEggHuntStatus(), at: Date.now(), dateKey };
  }
  const question = asked;
  try {
    const count = remainingOf(await question.status);
    if (asked === question) lay(userId, reconcilePlacements(readTodaysEggs(userId), count));
  } catch (error) {
    if (asked === question) asked = undefined;
    logStatusFailure('[EggHunt] failed to sync status', error);
  }
}

/** The result opens before the service answers. An egg that is not the user's lies where it lay. */
export async function claimEgg(userId: string, id: string): Promise<void> {
  const egg = useHuntStore.getState().placements.find((placement) => placement.id === id);
  if (!egg || isBusy() || isEggHuntExpired()) return;
  // A status that is on its way still counts this egg.
  asked = undefined;
  useHuntStore.setState({ claimingPlacementId: id, resultPage: egg.pageKey });
  const { length: count } = readTodaysEggs(userId);
  const isFound = await sendOnce(
    `hidden egg ${id}`,
    claimEggHuntReward,
    async () => remainingOf(await getEggHuntStatus()) < count,
  ).then(
    () => true,
    (error) => {
      logFailure('[EggHunt] failed to claim reward', error);
      return false;
    },
  );
  // The user has changed meanwhile.
  if (useHuntStore.getState().claimingPlacementId !== id) return;
  if (isFound) {
    void refreshWallet();
    lay(
      userId,
      readTodaysEggs(userId).filter((placement) => placement.id !== id),
    );
  }
  useHuntStore.setState({ claimingPlacementId: null, ...(!isFound && { resultPage: null }) });
}

export function closeResult(userId: string): void {
  if (useHuntStore.getState().claimingPlacementId) return;
  useHuntStore.setState({ resultPage: null });
  void syncEggs(userId);
}

/** Keeps the eggs right while a page is in view: over midnight, the hunt's end and a stay in the background. */
export function watchEggs(userId: string): () => void {
  let timer: ReturnType<typeof setTimeout>;
  function turn() {
    void syncEggs(userId);
    if (isEggHuntExpired()) return;
    const next = Math.min(new Date().setHours(24, 0, 0, 0), EASTER_EGG_HUNT_DEADLINE * 1000);
    timer = setTimeout(turn, Math.min(Math.max(next - Date.now(), 1000), DAY_MS));
  }
  turn();
  const stopListening = onForeground(() => syncEggs(userId, { force: true }));
  return () => {
    clearTimeout(timer);
    stopListening();
    // A result whose page is left must not hold up the others.
    useHuntStore.setState({ resultPage: null });
  };
}

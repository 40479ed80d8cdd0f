import { createStore } from 'zustand';
import {
  type DailyCampaignDrawResult,
  drawDailyCampaign,
  getDailyCampaignStatus,
  logStatusFailure,
  remainingOf,
} from '#/campaigns/campaignApi';
import { i18n } from '#/i18n/i18n';
import { logFailure } from '#/net/logFailure';
import { sendOnce } from '#/net/sendOnce';
import { showToast } from '#/ui/toasts/showToast';

/** In "drawing" the ears are off and the service has yet to answer. */
export type EggSmashPhase = 'checking' | 'intro' | 'pulling' | 'drawing' | 'result' | 'closing';

export interface EggSmashState {
  open: boolean;
  phase: EggSmashPhase;
  result?: DailyCampaignDrawResult;
}

const idle: EggSmashState = { open: false, phase: 'checking', result: undefined };

interface Host {
  /** Settles once the modal's code is there, with whether it would be seen now. */
  canShow: () => Promise<boolean>;
  onRewardReceived: () => Promise<unknown>;
}

/** The daily draw. It is made as the modal opens, so that the reward is at hand when the ears come off. */
export function createEggSmash({ canShow, onRewardReceived }: Host) {
  const store = createStore(() => idle);
  const set = store.setState;
  const move = (from: EggSmashPhase, phase: EggSmashPhase) => {
    if (store.getState().phase === from) set({ phase });
  };
  /** Counts the stops: what was begun before one has no say after it. */
  let run = 0;
  let isChecking = false;

  async function check(): Promise<void> {
    if (isChecking || store.getState().open) return;
    const own = run;
    isChecking = true;
    const remaining = await getDailyCampaignStatus()
      .then(remainingOf)
      .then(async (left) => (left > 0 && (await canShow()) ? left : 0))
      .catch((error) => logStatusFailure('[DailyEggSmash] failed to sync status', error));
    if (own !== run) return;
    isChecking = false;
    set(remaining ? { open: true, phase: 'intro', result: undefined } : idle);
    if (remaining) await draw(own, remaining);
  }

  async function draw(own: number, remaining: number): Promise<void> {
    try {
      const result = await sendOnce(
        'daily draw',
        drawDailyCampaign,
        async () => remainingOf(await getDailyCampaignStatus()) < remaining,
      );
      await onRewardReceived().catch((error) =>
        logFailure('[DailyEggSmash] failed to refresh reward state', error),
      );
      if (own !== run) return;
      if (!result) {
        // The status tells that it was drawn, but not what.
        set(idle);
        return showToast({ type: 'success', text2: i18n.t('Received a reward') });
      }
      set({ result });
      move('drawing', 'result');
    } catch (error) {
      logFailure('[DailyEggSmash] failed to draw reward', error);
      if (own !== run) return;
      set(idle);
      showToast({
        type: 'error',
        text2: i18n.t('Daily Egg Smash is temporarily unavailable. Please try again later.'),
      });
    }
  }

  return {
    store,
    check,
    stop() {
      run += 1;
      isChecking = false;
      set(idle);
    },
    startPulling: () => move('intro', 'pulling'),
    cancelPulling: () => move('pulling', 'intro'),
    triggerDraw: () => set(({ open, result }) => (open ? { phase: result ? 'result' : 'drawing' } : {})),
    /** The next smash follows while there are draws left. */
    confirmClose() {
      if (!store.getState().open) return;
      set({ open: false, phase: 'closing' });
      void check();
    },
  };
}

export type EggSmash = ReturnType<typeof createEggSmash>;

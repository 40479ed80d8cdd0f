/*
 * Runs the egg plan, the shared hunt state and the smash against a mocked campaign service, with
 * the clock held by fake timers. The plan tests call pure functions. The others hold back an
 * answer or move the clock, so that claims, stops and midnights fall in a chosen order. The hunt
 * store is one module-wide object that outlives a test, which is why the hunt tests use different
 * users and dates.
 */
import * as api from '#/campaigns/campaignApi';
import { reconcilePlacements, sanitizePlacements } from './eggPlan';
import { createEggSmash } from './eggSmash';
import { claimEgg, closeResult, syncEggs, useHuntStore, watchEggs } from './huntState';

jest.mock('#/wallet/useUserWallet');
jest.mock('#/campaigns/campaignApi', () => ({
  ...jest.requireActual('#/campaigns/campaignApi'),
  getEggHuntStatus: jest.fn(),
  claimEggHuntReward: jest.fn(),
  getDailyCampaignStatus: jest.fn(),
  drawDailyCampaign: jest.fn(),
}));
const service = jest.mocked(api);
const left = (remaining_count: number) => ({ is_active: true, remaining_count });
const eggs = () => useHuntStore.getState().placements;

/**
 * A promise that the test settles by hand. The executor runs at once, so answer is set before the
 * return.
 */
function late<T>() {
  let answer!: (value: T) => void;
  const promise = new Promise<T>((resolve) => {
    answer = resolve;
  });
  return { promise, answer };
}

beforeEach(() => {
  // Also drops the mocked answers, so a test must set those it needs.
  jest.resetAllMocks();
  jest.useFakeTimers({ now: new Date(2026, 3, 5, 12) });
});

test('eggs spread over the pages, fill eight slots at most, and stay where they lie', () => {
  const five = reconcilePlacements([], 5);
  expect(new Set(five.map((egg) => egg.pageKey)).size).toBe(5);
  // The pages have 2 + 2 + 2 + 1 + 1 = 8 slots, so a count of 20 ends at 8.
  expect(reconcilePlacements(five, 20)).toHaveLength(8);
  expect(reconcilePlacements(five, 2)).toEqual(five.slice(0, 2));
});

test('a stored egg counts only on a free slot that exists', () => {
  const egg = { pageKey: 'chat', slotIndex: '0', assetKey: 'egg-1' };
  // In turn: a name that objects inherit but no page has, a second slot where chat has one, an
  // unknown picture, and an egg already found.
  const odd = [
    { pageKey: 'toString' },
    { slotIndex: 1 },
    { assetKey: 'egg-6' },
    { pageKey: 'home', claimed: true },
  ];
  // The good egg comes twice and is kept once, since the first copy takes the slot. Its index
  // arrives as text and leaves as a number.
  const kept = sanitizePlacements([null, ...odd.map((field) => ({ ...egg, ...field })), egg, egg]);
  expect(kept).toEqual([{ ...egg, id: 'chat:0', slotIndex: 0, claimed: false }]);
});

test('a status from before a claim does not put the egg back', async () => {
  service.getEggHuntStatus.mockResolvedValueOnce(left(3));
  await syncEggs('ann', { force: true });
  const old = late<api.CampaignStatus>();
  service.getEggHuntStatus.mockReturnValueOnce(old.promise).mockResolvedValue(left(2));
  service.claimEggHuntReward.mockResolvedValue({});
  // This question is still open when the claim begins. The claim clears the latest question, so
  // the late answer of 3 no longer matches and the two eggs stay.
  const sync = syncEggs('ann', { force: true });
  await claimEgg('ann', eggs()[0]!.id);
  old.answer(left(3));
  await sync;
  expect(eggs()).toHaveLength(2);
  closeResult('ann');
  // Lets the sync that closeResult started finish. It asks anew and gets 2.
  await jest.advanceTimersByTimeAsync(0);
  expect(eggs()).toHaveLength(2);
});

test('every midnight brings new eggs, until the hunt is over', async () => {
  jest.setSystemTime(new Date(2026, 2, 20, 12));
  service.getEggHuntStatus.mockResolvedValue(left(3));
  const stop = watchEggs('bob');
  // From noon, 48 hours cross two midnights: one question at the start and one at each of them
  // make three.
  await jest.advanceTimersByTimeAsync(48 * 3_600_000);
  expect(service.getEggHuntStatus).toHaveBeenCalledTimes(3);
  expect(eggs()).toHaveLength(3);
  // Forty more days pass the deadline, where a sync lays an empty plan without asking.
  await jest.advanceTimersByTimeAsync(40 * 24 * 3_600_000);
  expect(eggs()).toEqual([]);
  stop();
});

describe('the smash', () => {
  const smashThat = (canShow: boolean) =>
    createEggSmash({ canShow: async () => canShow, onRewardReceived: async () => {} });

  test('spends no draw that nobody would see', async () => {
    service.getDailyCampaignStatus.mockResolvedValue(left(2));
    await smashThat(false).check();
    const stopped = smashThat(true);
    const check = stopped.check();
    // The stop comes while the status is awaited, so the check finds a newer run and returns
    // before it draws.
    stopped.stop();
    await check;
    expect(stopped.store.getState().open).toBe(false);
    expect(service.drawDailyCampaign).not.toHaveBeenCalled();
  });

  test('waits for a draw that is slower than the pull', async () => {
    const draw = late<api.DailyCampaignDrawResult>();
    service.getDailyCampaignStatus.mockResolvedValue(left(1));
    service.drawDailyCampaign.mockReturnValue(draw.promise);
    const smash = smashThat(true);
    const check = smash.check();
    await jest.advanceTimersByTimeAsync(0);
    // The modal is open but has no result, so the pull leads to "drawing". The answer then moves
    // it on to "result".
    smash.triggerDraw();
    expect(smash.store.getState().phase).toBe('drawing');
    draw.answer({ reward_quantity: 5 });
    await check;
    expect(smash.store.getState()).toEqual({ open: true, phase: 'result', result: { reward_quantity: 5 } });
  });
});

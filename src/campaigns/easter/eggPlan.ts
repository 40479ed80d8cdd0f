/** Where the day's eggs lie. The plan is kept on the device, so that an egg stays put until it is found. */
import dayjs from 'dayjs';
import { isRecord } from '#/lib/shapes';
import { keyValueStore } from '#/platform/storage/keyValueStore';
import { readStored } from '#/platform/storage/readStored';

/** Points from a corner of the safe area. */
export interface EggHuntSlot {
  anchor: `${'top' | 'bottom'}-${'left' | 'right'}`;
  offsetX: number;
  offsetY: number;
}

/**
 * Shortens the table below.
 */
const slot = (anchor: EggHuntSlot['anchor'], offsetX: number, offsetY: number): EggHuntSlot => ({
  anchor,
  offsetX,
  offsetY,
});

/**
 * An egg is stored with its position in these lists, so reordering a page's slots moves eggs that
 * already lie there. A page added here also joins the random choice.
 */
export const EASTER_EGG_HUNT_PAGE_CONFIG = {
  home: [slot('top-left', 12, 124), slot('bottom-right', 14, 0)],
  showcase: [slot('top-right', 10, 78), slot('bottom-left', 12, 184)],
  profile: [slot('top-left', 12, 116), slot('bottom-right', 16, 0)],
  chat: [slot('top-right', 10, 72)],
  balance: [slot('bottom-left', 14, 48)],
};

export type EggHuntPageKey = keyof typeof EASTER_EGG_HUNT_PAGE_CONFIG;

/**
 * Stored names are compared with this list rather than looked up in the object, so an inherited
 * name such as "toString" is no page.
 */
const PAGE_KEYS = Object.keys(EASTER_EGG_HUNT_PAGE_CONFIG) as EggHuntPageKey[];
const ASSET_KEYS = ['egg-1', 'egg-2', 'egg-3', 'egg-4', 'egg-5'] as const;

export interface EggHuntPlacement {
  /**
   * Page and slot, such as "chat:0". It is unique within a plan because a slot holds one egg, and
   * a claim finds its egg by it.
   */
  id: string;
  pageKey: EggHuntPageKey;
  slotIndex: number;
  assetKey: (typeof ASSET_KEYS)[number];
  /** An egg that was found leaves the plan. */
  claimed: false;
}

export interface EggHuntDailyPlan {
  dateKey: string;
  placements: EggHuntPlacement[];
}

/**
 * The device's own calendar day, so a plan runs out at local midnight.
 */
export const getLocalDateKey = (): string => dayjs().format('YYYY-MM-DD');

const createPlacement = (
  pageKey: EggHuntPageKey,
  slotIndex: number,
  assetKey: EggHuntPlacement['assetKey'],
): EggHuntPlacement => ({ id: `${pageKey}:${slotIndex}`, pageKey, slotIndex, assetKey, claimed: false });

/**
 * Indexes of the page's slots that none of the given eggs takes; empty when the page is full.
 */
const freeSlots = (eggs: EggHuntPlacement[], page: EggHuntPageKey): number[] =>
  [...EASTER_EGG_HUNT_PAGE_CONFIG[page].keys()].filter(
    (index) => !eggs.some((egg) => egg.pageKey === page && egg.slotIndex === index),
  );

/**
 * Reads placements from storage without relying on their shape. What isn't a list gives no eggs,
 * and a bad item is left out without losing the rest.
 */
export function sanitizePlacements(stored: unknown): EggHuntPlacement[] {
  const eggs: EggHuntPlacement[] = [];
  for (const item of Array.isArray(stored) ? stored.filter(isRecord) : []) {
    const page = PAGE_KEYS.find((key) => key === item.pageKey);
    const asset = ASSET_KEYS.find((key) => key === item.assetKey);
    // Text such as "0" becomes 0. What can't be read as a number becomes NaN, which matches no
    // slot.
    const index = Number(item.slotIndex);
    // Checked against the eggs accepted so far, so of two on one slot the first stays.
    if (page && asset && item.claimed !== true && freeSlots(eggs, page).includes(index)) {
      // Built anew, so the id follows from page and slot, and other stored fields are dropped.
      eggs.push(createPlacement(page, index, asset));
    }
  }
  return eggs;
}

/**
 * The list must not be empty, or the result is undefined despite its type.
 */
const pickRandomItem = <T>(items: readonly T[]): T => items[Math.floor(Math.random() * items.length)]!;

/** So many eggs, as far as there are slots. Those that lie stay, and no page gets a second while another has none. */
export function reconcilePlacements(kept: EggHuntPlacement[], count: number): EggHuntPlacement[] {
  // A copy, so the caller's list is not changed by the pushes below. With fewer eggs left, those
  // at the end go.
  const eggs = kept.slice(0, count);
  while (eggs.length < count) {
    const open = PAGE_KEYS.filter((page) => freeSlots(eggs, page).length > 0);
    // Without this, a count above the eight slots would loop forever.
    if (open.length === 0) break;
    // With one egg on each of the five pages this is empty, and a sixth goes to home, showcase or
    // profile, which have a second slot.
    const bare = open.filter((page) => !eggs.some((egg) => egg.pageKey === page));
    const page = pickRandomItem(bare.length > 0 ? bare : open);
    eggs.push(createPlacement(page, pickRandomItem(freeSlots(eggs, page)), pickRandomItem(ASSET_KEYS)));
  }
  return eggs;
}

const getDailyPlanStorageKey = (userId: string) => `easter_egg_hunt_daily_plan:${userId}`;

/** The eggs of today; a plan of another day has none. */
export const readTodaysEggs = (userId: string): EggHuntPlacement[] =>
  readStored<Partial<EggHuntDailyPlan>>(getDailyPlanStorageKey(userId), (plan) => ({
    placements: plan?.dateKey === getLocalDateKey() ? sanitizePlacements(plan.placements) : [],
  })).placements ?? [];

export function writeTodaysEggs(userId: string, placements: EggHuntPlacement[]): void {
  const key = getDailyPlanStorageKey(userId);
  // No entry reads back the same as an empty plan, so nothing is kept once the last egg is gone.
  if (placements.length === 0) keyValueStore.remove(key);
  else keyValueStore.set(key, JSON.stringify({ dateKey: getLocalDateKey(), placements }));
}

import { isRecord } from '#/lib/shapes';

export const EASTER_CHAT_GIFT_CODES = {
  /** Free, from the user's stock. */
  LUCKY_EGG: 'gift_lucky_egg',
  /** Paid with gems. */
  GOLDEN_EGG: 'gift_golden_egg',
} as const;

/** From then on the chat offers neither the eggs nor their guides. */
export const EASTER_CHAT_ACTIVITY_END_TIME = Date.parse('2026-04-27T00:00:00Z');

const LISTS = ['items', 'list', 'records', 'inventories', 'data'];

const toCount = (value: unknown): number => (Number.isFinite(Number(value)) ? Number(value) : 0);

/** The stock of one gift, out of any of the shapes in which the service tells it. */
export function normalizeRelationshipGiftInventory(answer: unknown, giftCode: string): number {
  if (!isRecord(answer)) return 0;
  const listed = LISTS.flatMap((name) => (Array.isArray(answer[name]) ? answer[name] : []));
  const entry = [answer, ...listed].filter(isRecord).find(({ gift_code }) => gift_code === giftCode);
  if (entry) return toCount(entry.quantity ?? entry.amount ?? entry.count);
  const named = answer[giftCode];
  if (typeof named === 'number') return toCount(named);
  return isRecord(named) ? toCount(named.quantity) : 0;
}

import { i18n } from '#/i18n/i18n';
import { i18nKey, type TextKey } from '#/i18n/i18nKey';
import type { GemBill } from '#/wallet/types';

const MESSAGE = 1;

const spendings: Record<number, TextKey> = {
  [MESSAGE]: i18nKey('Message'),
  2: i18nKey('Audio'),
  3: i18nKey('Auto-Create Image'),
  4: i18nKey('Image Generation'),
  5: i18nKey('Auto-Create Video'),
  6: i18nKey('Create a Reel'),
  7: i18nKey('Blue Gem Expiration'),
  8: i18nKey('Blue Gem Expiration'),
  10: i18nKey('Roses'),
  11: i18nKey('Test Chat'),
  12: i18nKey('Clovers'),
  13: i18nKey('Roses'),
  14: i18nKey('Inbox Message'),
  15: i18nKey('Polaroid'),
  16: i18nKey('World'),
};

const gains: Record<number, TextKey> = {
  1: i18nKey('Task Reward'),
  2: i18nKey('Task Reward'),
  8: i18nKey('Task Reward'),
  9: i18nKey('Event Gift'),
  10: i18nKey('Relationship Reward'),
  11: i18nKey('Gold to Gem Exchange'),
  12: i18nKey('Create a Reel'),
  13: i18nKey('Event Gift'),
};

export const isSpending = (bill: GemBill): boolean => bill.type === 'consume';

function getTransactionTypeLabel(bill: GemBill): TextKey | undefined {
  if (!isSpending(bill)) return gains[bill.obtain_id ?? 0];
  if (bill.media_type === 'flower') return i18nKey('Flowers');
  if (bill.media_type === 'gift_golden_egg') return i18nKey('Golden Easter Eggs');
  if (bill.consume_id === MESSAGE && bill.biz_scene === 'story') return i18nKey('Story Message');
  return spendings[bill.consume_id ?? 0];
}

/** A bill of a kind that we don't know has its title alone. */
export function billTexts(bill: GemBill): { title: string; note?: string } {
  const kind = getTransactionTypeLabel(bill);
  const namesItsObject =
    isSpending(bill) && !!bill.biz_id && (Number(bill.consume_id) <= 6 || bill.consume_id === 14);
  return {
    title: [kind && i18n.t(kind), bill.title].filter(Boolean).join(' - '),
    note: namesItsObject ? i18n.t('ID : {{expr}}', { expr: bill.biz_id }) : undefined,
  };
}

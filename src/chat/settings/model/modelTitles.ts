import { i18nKey, type TextKey } from '#/i18n/i18nKey';
import type { ChatModel } from '#/net/types';

/** Badges that are drawn, with their colours. Any other is written out. */
export const tagColors = new Map([
  ['New', '#23835A'],
  ['Hot', '#D13F2B'],
]);

export const getModelBadgeDisplay = (badge?: string): string =>
  badge && !tagColors.has(badge) ? ` (${badge})` : '';

export const levelNames = new Map<number, TextKey>([
  [1, i18nKey("🔥Bartender's Choice")],
  [2, i18nKey('Basic')],
  [3, i18nKey('Minimal')],
]);

/** The heading over a card: where the list begins with a group, or steps up to the next one. */
export function groupHeading(models: ChatModel[], index: number): TextKey | undefined {
  const levelAt = (place: number) => Number(models[place]?.view_level ?? 0);
  const level = levelAt(index);
  const isNextGroup = level <= 3 && levelAt(index - 1) === level - 1;
  if (!level || (index > 0 && !isNextGroup)) return undefined;
  return levelNames.get(level) ?? i18nKey('Minimal');
}

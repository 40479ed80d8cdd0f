import { i18nKey, type TextKey } from '#/i18n/i18nKey';
import type { ChatModel } from '#/net/types';

/** Badges that are drawn, with their colours. Any other is written out. */
export const tagColors = new Map([
  ['New', '#23835A'],
  ['Hot', '#D13F2B'],
]);

export const getModelBadgeDisplay = (badge?: string): string =>
  badge && !tagColors.has(badge) ? ` (${badge})` : '';

/** The heading over a card: where the list begins with a group, or steps up to the next one. */
export function groupHeading(models: ChatModel[], index: number): TextKey | undefined {
  const levelAt = (place: number) => Number(models[place]?.view_level ?? 0);
  const level = levelAt(index);
  const isNextGroup = level <= 3 && levelAt(index - 1) === level - 1;
  if (!level || (index > 0 && !isNextGroup)) return undefined;
  if (level === 1) return i18nKey("🔥Bartender's Choice");
  return level === 2 ? i18nKey('Basic') : i18nKey('Minimal');
}

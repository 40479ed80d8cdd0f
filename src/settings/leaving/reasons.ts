import { i18nKey, type TextKey } from '#/i18n/i18nKey';
import type { LeavingReasons } from '#/net/userApi';

/** The service counts categories, and the options of each, from 1 in this order: add new ones at the end. */
export interface ReasonCategory {
  label: TextKey;
  /** "Other" has none. */
  options?: TextKey[];
}

/** Why somebody deletes or resets their account, as far as they have said. */
export interface Reason {
  category?: ReasonCategory;
  option?: TextKey;
  text: string;
}

export const START_FRESH = i18nKey('Start fresh (to clear all memory)');

export const deleteReasonCategories: ReasonCategory[] = [
  {
    label: i18nKey('Starting Over'),
    options: [i18nKey('Switching accounts (to get gems/rewards)'), START_FRESH],
  },
  {
    label: i18nKey('Chat Experience'),
    options: [
      i18nKey('Repetitive or robotic replies'),
      i18nKey('Forgets our past conversations'),
      i18nKey('Too slow, laggy, or buggy'),
      i18nKey('No interesting stories/characters'),
      i18nKey('Lack of voice or visual features'),
    ],
  },
  { label: i18nKey('Price & Gems'), options: [i18nKey('Too expensive / Not enough gems')] },
  { label: i18nKey('Privacy Concerns'), options: [i18nKey('Worried about data/history leak')] },
  { label: i18nKey('Personal Reasons'), options: [i18nKey('Life got busy'), i18nKey('Just trying it out')] },
  { label: i18nKey('Other') },
];

export const resetReasonCategories: ReasonCategory[] = [
  {
    label: i18nKey('Start Fresh'),
    options: [i18nKey('Clear all chat history'), i18nKey('Reset character relationships & memories')],
  },
  {
    label: i18nKey('Privacy Concerns'),
    options: [i18nKey('Clear personal data from conversations'), i18nKey('Too much data accumulated')],
  },
  { label: i18nKey('Performance'), options: [i18nKey('App feels slow or laggy')] },
  { label: i18nKey('Other') },
];

export const isComplete = ({ category, option }: Reason): boolean =>
  !!category && (!category.options || !!option);

/** In English, whatever the app's language. */
export function reasonFields(
  categories: ReasonCategory[],
  { category, option, text }: Reason,
): LeavingReasons {
  const words = text.trim() || undefined;
  return {
    reason_type: category && categories.indexOf(category) + 1,
    primary_reason: category?.label,
    ...(category?.options && option
      ? { secondary_reason_type: category.options.indexOf(option) + 1, secondary_reason: option }
      : { custom_reason: words }),
    suggestion: words,
  };
}

import { i18nKey } from '#/i18n/i18nKey';

/** What a viewer says, and the gems that the user gets, when a reward could not be made. */
export const compensations = {
  letter: { description: i18nKey('letters_never_became_words_compensation'), gemAmount: 50 },
  exclusive: { description: i18nKey('memory_faded_compensation'), gemAmount: 200 },
  inner_monologue: { description: i18nKey('thought_drifted_away_compensation'), gemAmount: 50 },
  past_events: { description: i18nKey('past_faded_compensation'), gemAmount: 100 },
  dream: { description: i18nKey('dream_became_gems_compensation'), gemAmount: 200 },
  romantic_moment: { description: i18nKey('episode_drifted_away_compensation'), gemAmount: 100 },
};

import type { LanguageRules } from '#/i18n/check/types';

export const plRules: LanguageRules = {
  sameAsEnglish: [
    '(Beta)',
    'Auto',
    'Discord',
    'Facebook',
    'Format',
    'Info',
    'Instagram',
    'Polaroid',
    'Start',
    'Twitter',
  ],
  never: [
    { rule: 'the reader is never Pan or Pani', pattern: /(?<!\p{L})(Pan[aiu]?|Panią|Państw[ao])(?!\p{L})/u },
    {
      rule: 'pronouns of address take a capital',
      pattern: /(?<!\p{L})(ci|cię|ciebie|tobie|tobą|twój|twoj\p{L}+|twoi\p{L}*)(?!\p{L})/u,
      except: ["Character will forget the conversations with you once it's reset"],
    },
    { rule: 'the ellipsis is three full stops', pattern: /…/ },
    { rule: 'a dash has a blank on each side', pattern: /\S—|—\S/ },
    { rule: 'a comma stands before aby', pattern: /[^,] aby / },
    { rule: 'decimals take a comma', pattern: /\d\.\d/ },
  ],
};

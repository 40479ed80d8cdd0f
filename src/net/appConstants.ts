import { i18nKey } from '#/i18n/i18nKey';

/** Series of the home feed: label (shown translated) to id, in their order on screen. */
export const HomeSeries = {
  'For You': 'For You',
  'Weekly Picks': 'WeeklyPicks',
  World: 'World',
  'New Releases': 'New',
  'All-Time Faves': 'Popular',
  'Multi-character': 'Multi-character',
  Following: 'FollowersCharacterNew',
} as const;

/** The home feed's gender filter; "All" sends none. */
export const HomeGender = {
  All: undefined,
  Male: 'male',
  Female: 'female',
  NonBinary: 'other',
} as const;

/** Gender code to label. */
export const UserGender = {
  male: i18nKey('Male'),
  female: i18nKey('Female'),
  other: i18nKey('Non-binary'),
} as const;

export const SexList = ['All', 'Female', 'Male', 'Non-binary'] as const;

export const SearchFilterList = ['Recommend', 'Popular', 'Latest', 'Trending'] as const;

/** Age bracket code to label. */
export const AgeRange = {
  1: i18nKey('18-24'),
  2: i18nKey('25-34'),
  3: i18nKey('35-44'),
  4: i18nKey('45+'),
} as const;

/** The service refuses a user's name of more letters. */
export const LONGEST_NAME = 50;

/** People who registered earlier (milliseconds) are early users, with an avatar frame of their own. */
export const ANGEL_USER_DATE = Date.UTC(2024, 8, 30, 23, 59, 59);

/** People who registered earlier (milliseconds) read the relationship guide in its words for existing users. */
export const RELATIONSHIP_GUIDE_DATE = Date.UTC(2025, 10, 21, 16);

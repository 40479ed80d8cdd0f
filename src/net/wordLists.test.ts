/*
 * Tries `hasBlockedWord` with a small list of its own, then with the real `nsfwList`, where a new
 * stem could hit harmless words.
 */
import { hasBlockedWord } from './wordLists';

test('a listed word counts inside others and in any letter case; an empty entry never does', () => {
  expect(hasBlockedWord('climbing', ['', 'Limb'])).toBe(true);
  expect(hasBlockedWord('garden', ['', 'Limb'])).toBe(false);
});

test('the list stops what it is for, and no harmless word that holds a piece of it', () => {
  const stopped = ['Hentai girl', 'a STRIP club'];
  const harmless = ['therapist', 'restful', 'assassin', 'grape', 'Sussex'];
  const names = ['Charlotte', 'Georgy', 'Milford', 'Tagore', 'Scunthorpe'];
  const searches = [...stopped, ...harmless, ...names];
  // Comparing the whole filtered list catches missed entries and false hits alike.
  expect(searches.filter((search) => hasBlockedWord(search))).toEqual(stopped);
});

import { hasBlockedWord } from './wordLists';

test('a listed word counts inside others and in any letter case; an empty entry never does', () => {
  expect(hasBlockedWord('climbing', ['', 'Limb'])).toBe(true);
  expect(hasBlockedWord('garden', ['', 'Limb'])).toBe(false);
});

test('the list stops what it is for, and no harmless word that holds a piece of it', () => {
  const searches = ['Hentai girl', 'a STRIP club', 'therapist', 'restful', 'assassin', 'grape', 'Sussex'];
  expect(searches.filter((search) => hasBlockedWord(search))).toEqual(['Hentai girl', 'a STRIP club']);
});

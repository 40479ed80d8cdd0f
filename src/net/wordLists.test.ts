import { hasBlockedWord } from './wordLists';

test('a listed word counts inside others and in any letter case; an empty entry never does', () => {
  expect(hasBlockedWord('climbing', ['', 'Limb'])).toBe(true);
  expect(hasBlockedWord('garden', ['', 'Limb'])).toBe(false);
});

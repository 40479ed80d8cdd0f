import { matchTerm } from './matchTerm';

test.each([
  ['odalys', 'Odalys Fenn', true],
  ['Odalsy', 'Odalys Fenn', true],
  ['odlays fen', 'Odalys Fenn', true],
  ['ZOË', 'Zoe Marchand', true],
  ['scifi', 'Sci-Fi', true],
  ['tea', 'Sea captain', false],
  ['fenn moon', 'Odalys Fenn', false],
  ['  ', 'Odalys Fenn', false],
])('"%s" in "%s": %s', (term, text, found) => {
  expect(matchTerm(term, text) > 0).toBe(found);
});

test('what is typed right comes before what is nearly right', () => {
  expect(matchTerm('marlow', 'Marlow')).toBeGreaterThan(matchTerm('marlow', 'Barlow'));
});

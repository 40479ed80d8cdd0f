import { isEarlyUser } from './isEarlyUser';

test.each([
  ['1727740798999000000', true],
  ['1727740799000000000', false],
  ['', false],
  ['guest', false],
  [undefined, false],
])('an account of %s is early: %s', (userId, early) => {
  expect(isEarlyUser(userId)).toBe(early);
});

import { withNames } from './useNames';

test('names are put in as they are written; an unknown one leaves its placeholder', () => {
  expect(withNames('{{char}}, {{user}}', '$& of {{user}}', 'Kim')).toBe('$& of Kim, Kim');
  expect(withNames('{{char}}, {{user}}', null, 'Kim')).toBe('{{char}}, Kim');
});

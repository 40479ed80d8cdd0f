import { countTags, toggleTag } from './tagLimit';

const labels = { old: 'Halloween 2025' };
const ten = [...'abcdefghij'];

test('ten tags are the most, and a retired one does not count', () => {
  expect(toggleTag(ten, 'k', labels)).toBeUndefined();
  const withRetired = toggleTag(ten, 'old', labels)!;
  expect([withRetired.length, countTags(withRetired, labels)]).toEqual([11, 10]);
  expect(toggleTag(toggleTag(withRetired, 'a', labels)!, 'k', labels)?.at(-1)).toBe('k');
});

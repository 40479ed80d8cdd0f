import { unionBy, uniqueByKey } from './lists';

test('unionBy keeps the first item of each key', () => {
  const page = (...ids: (string | undefined)[]) => ids.map((id, index) => ({ character: { id }, index }));
  const first = page('a', 'b');
  const second = page('c', 'a', undefined);
  const joined = [first[0], first[1], second[0]];
  expect(unionBy(first, undefined, second, 'character.id')).toEqual(joined);
  expect(unionBy([first, second], (item) => item.character.id)).toEqual(joined);
  expect(unionBy(first)).toBe(first);
  expect(unionBy()).toEqual([]);
});

test('uniqueByKey keeps the last item, in the place of the first', () => {
  const items = [1, 2, 1].map((id, index) => ({ id, index }));
  expect(uniqueByKey(items, 'id')).toEqual([items[2], items[1]]);
});

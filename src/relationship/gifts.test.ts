import { normalizeRelationshipGiftInventory } from './gifts';

test.each([
  [null, 0],
  [{}, 0],
  [{ gift_code: 'egg', count: '4', items: [{ gift_code: 'egg', amount: 3 }] }, 4],
  [{ items: [null, { gift_code: 'flower', amount: 9 }], data: [{ gift_code: 'egg', amount: 3 }] }, 3],
  [{ list: [{ gift_code: 'egg', quantity: 0, amount: 5 }], egg: 7 }, 0],
  [{ egg: 2 }, 2],
  [{ egg: '2' }, 0],
  [{ egg: { quantity: 6 } }, 6],
  [{ egg: { quantity: 'many' } }, 0],
])('the stock in %j is %d', (answer, stock) => {
  expect(normalizeRelationshipGiftInventory(answer, 'egg')).toBe(stock);
});

import { claimText, countReached } from './timeline';

test.each([
  [undefined, 0],
  [1, 0],
  [5, 2],
  [99, 2],
  [100, 4],
  [150, 4],
])('level %s lights %d nodes', (level, count) => {
  const nodes = [2, 5, 100, 101].map((level) => ({ level }));
  expect(countReached(nodes, level)).toBe(count);
});

test.each([
  ['{"value":500}', 500],
  ['{', 2000],
  ['null', 2000],
  ['{}', 2000],
])('with the parameters %s the gift is %d gems', (params_schema, gems) => {
  const reward = { reward_code: 'gem_refund_2000', name: '', status: 'achievable' as const, params_schema };
  expect(claimText(reward, 85, 'Bram')).toContain(`lv.85, Bram has gifted you ${gems} gems.`);
});

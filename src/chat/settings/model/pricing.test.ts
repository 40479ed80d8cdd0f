import type { ChatModel } from '#/net/types';
import { getModelBadgeDisplay, groupHeading } from './modelTitles';
import { getGemRangeForMemoryLimit, getModelPricing, getRangeLine, K } from './pricing';

const nova: ChatModel = {
  text_model_id: '11',
  name: 'Nova',
  cost_gem_amount: 30,
  min_cost_gem_amount: 2,
  max_position_embeddings: 32 * K,
};
const free = { ...nova, cost_gem_amount: 0 };
const used = (tokens: number) => ({ actual_memory_length: tokens, average_token_per_msg: 300 });

test.each([
  [nova, 16, used(5000), false, 'Estimated Next Message: 16 gems'],
  [nova, 4, used(5000), false, 'Estimated Next Message: 13 gems'],
  [nova, 64, used(50_000), false, 'Estimated Next Message: 151 gems'],
  [nova, 16, undefined, false, 'Estimated Next Message: 2 gems'],
  [nova, 16, used(5000), true, 'Free under 8K'],
  [free, 16, used(5000), true, 'Free'],
])('the price of the next message, case %#', (model, limitK, memory, hasFreeModel, text) => {
  expect(getModelPricing(model, limitK, memory, hasFreeModel)).toBe(text);
});

test('a range ends at the limit, or where the model does', () => {
  expect(getRangeLine(nova, 16 * K, 5000)).toBe('15-50 gems(memory from 5K to 16K)');
  expect(getRangeLine(nova, 64 * K, 50_000)).toBe('99-99 gems(memory from 32K to 32K)');
  expect(getRangeLine(nova, 16 * K, 5000, true)).toBeUndefined();
  expect(getRangeLine(free, 16 * K, 5000)).toBeUndefined();
  expect(getGemRangeForMemoryLimit({ ...nova, max_position_embeddings: 0 }, 64, 0)).toBe('2-197');
});

test.each([
  [
    [0, 0, 1, 1, 2, 3],
    ['', '', "🔥Bartender's Choice", '', 'Basic', 'Minimal'],
  ],
  [
    [2, 1, 3, 4],
    ['Basic', '', '', ''],
  ],
])('the headings over levels %j', (levels, headings) => {
  const models = levels.map((view_level) => ({ ...nova, view_level }));
  expect(models.map((_, index) => groupHeading(models, index) ?? '')).toEqual(headings);
});

test('a badge that is not drawn is written out', () => {
  expect(['Beta', 'New', 'Hot', undefined].map(getModelBadgeDisplay)).toEqual([' (Beta)', '', '', '']);
});

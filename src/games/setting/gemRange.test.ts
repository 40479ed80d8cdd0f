import { gemLine } from './gemRange';

test.each([
  [20, 131_072, 5000, 64, '10-132 gems (memory from 5K to 64K)'],
  [20, 1_048_576, 300_000, 2000, '600-2098 gems (memory from 293K to 1.00M)'],
  [20, 0, 5000, 64, '3-3 gems (memory from 0K to 0K)'],
  [0, 8192, 5000, 64, undefined],
])(
  'rate %i, cap %i, %i used, limit %iK',
  (cost_gem_amount, max_position_embeddings, actualMemoryLength, memoryValue, line) => {
    const model = {
      text_model_id: '1',
      name: 'A',
      min_cost_gem_amount: 3,
      cost_gem_amount,
      max_position_embeddings,
    };
    expect(gemLine({ model, actualMemoryLength, memoryValue })).toBe(line);
  },
);

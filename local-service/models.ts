const K = 1024;

/** The AI models that chats can use. Free ones stand before the groups. */
export const models = [
  {
    text_model_id: '0',
    name: 'Free',
    description: 'Short and friendly replies that cost nothing.',
    badge: '',
    view_level: 0,
    cost_gem_amount: 0,
    min_cost_gem_amount: 0,
    max_position_embeddings: 8 * K,
    temperature_range: [0.5, 1.2],
    temperature: 0.8,
  },
  {
    text_model_id: '11',
    name: 'Breeze',
    description: 'Quick and light, for small talk at any hour.',
    badge: '',
    view_level: 1,
    cost_gem_amount: 2,
    min_cost_gem_amount: 1,
    max_position_embeddings: 32 * K,
    temperature_range: [0.5, 1.5],
    temperature: 1,
  },
  {
    text_model_id: '12',
    name: 'Lantern',
    description: 'Warm and attentive. Remembers the little things.',
    badge: 'Hot',
    view_level: 1,
    cost_gem_amount: 4,
    min_cost_gem_amount: 2,
    max_position_embeddings: 128 * K,
    temperature_range: [0.5, 1.5],
    temperature: 0.9,
  },
  {
    text_model_id: '13',
    name: 'Tidewater',
    description: 'Rich descriptions and slow-burning plots.',
    badge: '',
    view_level: 2,
    cost_gem_amount: 8,
    min_cost_gem_amount: 4,
    max_position_embeddings: 200 * K,
    temperature_range: [0.3, 1.3],
    temperature: 0.9,
  },
  {
    text_model_id: '14',
    name: 'Meridian',
    description: 'Keeps every thread of a long adventure in hand.',
    badge: 'New',
    view_level: 3,
    cost_gem_amount: 15,
    min_cost_gem_amount: 8,
    max_position_embeddings: 1000 * K,
    temperature_range: [0.5, 1.5],
    temperature: 1,
  },
];

export const DEFAULT_MODEL_ID = '12';

/** In gems: the model's rate on as much of the memory as it can use, or its minimum. */
export function priceOf(model: (typeof models)[number], memory: number): number {
  const tokens = Math.min(memory, model.max_position_embeddings);
  return Math.max(Math.ceil((tokens * model.cost_gem_amount) / 10_000), model.min_cost_gem_amount);
}

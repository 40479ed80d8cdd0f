import { gemsFor, K } from '#/chat/settings/model/pricing';
import { i18n } from '#/i18n/i18n';
import type { ChatModel } from '#/net/types';

interface Usage {
  model: ChatModel;
  /** In tokens. */
  actualMemoryLength: number;
  /** The limit, in K. */
  memoryValue: number;
}

/** From what a reply costs now to what it will cost with a full memory. */
export function getModelGemRange({ model, actualMemoryLength, memoryValue }: Usage) {
  const upperMemory = Math.min(memoryValue * K, model.max_position_embeddings || 0);
  const lowerMemory = Math.min(actualMemoryLength, upperMemory);
  return { min: gemsFor(model, lowerMemory), max: gemsFor(model, upperMemory), lowerMemory, upperMemory };
}

const memoryLabel = (tokens: number) =>
  tokens >= K * K ? `${(tokens / K / K).toFixed(2)}M` : `${Math.ceil(tokens / K)}K`;

/** Nothing for a model that costs nothing. */
export function gemLine(usage: Usage): string | undefined {
  const { min, max, lowerMemory, upperMemory } = getModelGemRange(usage);
  if (!usage.model.cost_gem_amount || max === 0) return undefined;
  const memory = i18n.t('(memory from {{lower}} to {{higher}})', {
    lower: memoryLabel(lowerMemory),
    higher: memoryLabel(upperMemory),
  });
  return `${min}-${max} ${i18n.t('gems')} ${memory}`;
}

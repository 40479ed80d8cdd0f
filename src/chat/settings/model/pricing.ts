import { formatMemoryLimitDisplay } from '#/chat/settings/formatMemoryLimitDisplay';
import type { UsedMemoryInfo } from '#/chat/settings/types';
import { i18n } from '#/i18n/i18n';
import type { ChatModel } from '#/net/types';

/** Tokens. */
export const K = 1024;

const FREE_UNDER_8K = ['0', '11'];

/** What a message costs that is sent with so much memory. */
export const gemsFor = (model: ChatModel, tokens: number): number =>
  Math.max(Math.ceil((tokens * (model.cost_gem_amount ?? 0)) / 10_000), model.min_cost_gem_amount ?? 0);

/** As much of a limit as a model can use. */
export const usableBy = (model: ChatModel, tokens: number): number =>
  Math.min(tokens, model.max_position_embeddings || tokens);

const isFreeUnder8K = (model: ChatModel, hasFreeModel: boolean) =>
  hasFreeModel && FREE_UNDER_8K.includes(model.text_model_id);

/** The price of the next message under a limit that may not be saved yet. */
export function getModelPricing(
  model: ChatModel,
  limitK: number,
  used: Partial<UsedMemoryInfo> | null | undefined,
  hasFreeModel = false,
): string {
  if (!model.cost_gem_amount) return i18n.t('Free');
  if (isFreeUnder8K(model, hasFreeModel)) return i18n.t('Free under 8K');
  const tokens = Math.min((used?.actual_memory_length ?? 0) + (used?.average_token_per_msg ?? 0), limitK * K);
  return `${i18n.t('Estimated Next Message:')} ${gemsFor(model, tokens)} ${i18n.t('gems')}`;
}

/** From what a message costs now to what it will cost with a full memory: "15-50". Nothing for a free model. */
export function getGemRangeForMemoryLimit(
  model: ChatModel | undefined,
  limitK: number,
  usedTokens: number,
): string | undefined {
  if (!model?.cost_gem_amount) return undefined;
  const most = usableBy(model, limitK * K);
  return `${gemsFor(model, Math.min(usedTokens, most))}-${gemsFor(model, most)}`;
}

/** The same range with the memory that goes with it. */
export function getRangeLine(
  model: ChatModel,
  limitTokens: number,
  usedTokens: number,
  hasFreeModel = false,
): string | undefined {
  const range = getGemRangeForMemoryLimit(model, limitTokens / K, usedTokens);
  if (!range || isFreeUnder8K(model, hasFreeModel)) return undefined;
  const most = usableBy(model, limitTokens);
  const memory = i18n.t('(memory from {{lower}} to {{higher}})', {
    lower: formatMemoryLimitDisplay(Math.min(usedTokens, most) / K),
    higher: formatMemoryLimitDisplay(most / K),
  });
  return `${range} ${i18n.t('gems')}${memory}`;
}

import { formatMemoryLimitDisplay } from '#/chat/settings/formatMemoryLimitDisplay';
import type { ChatModel } from '#/net/types';

/** The model's name and the memory that it really uses: "Nova-16K". */
export function modelLabel(model: ChatModel | undefined, tokens: number): string {
  if (!model?.name) return '';
  const memory = Math.min(model.max_position_embeddings ?? 0, tokens ?? 0);
  return `${model.name}-${formatMemoryLimitDisplay(Math.ceil(memory / 1024))}`;
}

/** Where the room is short, the name gives way and the memory stays. */
export const partsOfModelLabel = (label: string): string[] => label.split(/(?=-\d+[KM]$)/);

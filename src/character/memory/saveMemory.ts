import type { ChatMessage } from '#/chatdata/types';
import { ReviewStage } from '#/create/ReviewStage';
import { addOnce } from '#/net/sendOnce';
import type { MemoryChoices } from './MemoryDialog';
import { createPlot, getSelfPlotList, updatePlot } from './plotApi';
import type { Plot } from './types';

const NEWEST = { page: 0, size: 20, review_stage: ReviewStage.All, nsfw: false };
const timeOf = ({ created_at }: Plot) => Number(created_at);

/** Keeps messages of a chat as a memory, once. */
export function saveMemory(
  character_id: string,
  messages: ChatMessage[],
  { title, is_public, nsfw }: MemoryChoices,
): Promise<Pick<Plot, 'plot_id'>> {
  let newestBefore: number | undefined;
  return addOnce<Pick<Plot, 'plot_id'>>({
    name: `memory of ${character_id} ${messages.map(({ id }) => id)}`,
    call: () => createPlot(character_id, title, messages, is_public, nsfw),
    async list() {
      const plots = (await getSelfPlotList(NEWEST)).map(({ plot }) => plot);
      newestBefore ??= Math.max(...plots.map(timeOf));
      // Where others were deleted meanwhile, older ones have moved up.
      return plots.filter((plot) => timeOf(plot) >= newestBefore!);
    },
    idOf: ({ plot_id }) => plot_id,
    update: async (made) => {
      await updatePlot(made.plot_id, title, is_public, nsfw);
      return made;
    },
  });
}

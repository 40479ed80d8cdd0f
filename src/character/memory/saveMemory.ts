import { sequenceNumber } from '#/chatdata/state/mergeMessages';
import type { ChatMessage } from '#/chatdata/types';
import { ReviewStage } from '#/create/ReviewStage';
import { addOnce } from '#/net/sendOnce';
import type { MemoryChoices } from './MemoryDialog';
import { createPlot, getSelfPlotList, updatePlot } from './plotApi';
import type { Plot } from './types';

const NEWEST = { page: 0, size: 20, review_stage: ReviewStage.All, nsfw: false };

/** Keeps messages of a chat as a memory, once. */
export const saveMemory = (
  character_id: string,
  messages: ChatMessage[],
  { title, is_public, nsfw }: MemoryChoices,
): Promise<Pick<Plot, 'plot_id'>> =>
  addOnce<Pick<Plot, 'plot_id'>>({
    name: `memory of ${character_id} ${messages.map(sequenceNumber)}`,
    call: () => createPlot(character_id, title, messages, is_public, nsfw),
    // Since a lost answer another one may have been saved, or an older one have moved up.
    list: async () =>
      (await getSelfPlotList(NEWEST))
        .map(({ plot }) => plot)
        .filter((plot) => plot.character_id === character_id && plot.title === title),
    idOf: ({ plot_id }) => plot_id,
    update: async (made) => {
      await updatePlot(made.plot_id, title, is_public, nsfw);
      return made;
    },
  });

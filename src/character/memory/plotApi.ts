import type { ChatMessage } from '#/chatdata/types';
import type { ReviewStage } from '#/create/ReviewStage';
import { fitting, listOf, mapOf, recordsOf } from '#/lib/shapes';
import { authPost } from '#/net/authClient';
import { type Paged, pageKeys } from '#/net/pageKeys';
import { authRead, publicRead } from '#/net/reads';
import { character, creator } from '#/net/records';
import { requireData } from '#/net/requireData';
import { deleteOnce } from '#/net/sendOnce';
import type { CharacterInfo, CreatorInfo } from '#/net/types';
import type { Plot, PlotListEntry, PlotListResponse } from './types';

const plot: Plot = {
  plot_id: '',
  character_id: '',
  creator_id: '',
  title: '',
  messages: [{ type: 'message', content: '' }],
  is_public: false,
  nsfw: false,
  created_at: 0,
};

export const createPlot = async (
  character_id: string,
  title: string,
  messages: ChatMessage[],
  is_public: boolean,
  nsfw: boolean,
) =>
  requireData(
    await authPost<Plot>('/plot/create', { character_id, title, messages, is_public, nsfw }),
    'create plot failed',
  );

export const updatePlot = (plot_id: string, title: string, is_public: boolean, nsfw: boolean) =>
  authPost('/plot/update', { plot_id, title, is_public, nsfw });

export const deletePlot = (plot_id: string) =>
  deleteOnce(`memory ${plot_id}`, () => authPost('/plot/delete', { plot_id }));

export const getPlot = async (plot_id: string, nsfw: boolean) =>
  fitting(await authRead<Plot>('/plot/get', { plot_id, nsfw }), plot) ?? null;

const REVEAL_MS = 500;

/** A memory comes whole; its page shows it piece by piece. */
export async function getPlotMessages<Message>(messages: Message[], start: number, count: number) {
  await new Promise((resolve) => setTimeout(resolve, REVEAL_MS));
  return messages.slice(start, start + count);
}

// The lists. Their pages are counted from 0.

type ListParams = { size: number; nsfw: boolean };
type OwnParams = ListParams & { review_stage: ReviewStage };
type CreatorParams = ListParams & { creator_id: string; is_reverse: boolean };
type CharacterParams = ListParams & { character_id: string; is_reverse: boolean };

function readPage(data: PlotListResponse | null) {
  const page = requireData(data, 'No plot data');
  return {
    ...page,
    plots: recordsOf(listOf(plot, page.plots), 'plot_id'),
    characters: mapOf<CharacterInfo>(character, page.characters),
    creators: mapOf<CreatorInfo>(creator, page.creators),
  };
}

const toEntries = ({ plots, characters, creators, total }: ReturnType<typeof readPage>): PlotListEntry[] =>
  plots.map((plot) => ({
    plot,
    character: characters[plot.character_id],
    creator: creators[plot.creator_id],
    total,
  }));

const asTheyAre = (entries: PlotListEntry[]) => entries;

const OWN = '/plot/list/self';

export async function getSelfPlotList(request: Paged<OwnParams>): Promise<PlotListEntry[]> {
  const page = readPage(await authRead(OWN, request));
  return page.total ? toEntries(page) : [];
}

export const getSelfPlotListKey = (params: OwnParams, userId: string | null | undefined) =>
  userId ? pageKeys(OWN, params, asTheyAre, { userId }) : () => null;

const OF_CREATOR = '/plot/list/creator';

export const getCreatorPlotList = async (request: Paged<CreatorParams>) =>
  toEntries(readPage(await publicRead(OF_CREATOR, request)));

export const getCreatorPlotListKey = (params: CreatorParams) => pageKeys(OF_CREATOR, params, asTheyAre);

const OF_CHARACTER = '/plot/list/character';

export const getCharacterPlotList = async (request: Paged<CharacterParams>) =>
  readPage(await publicRead(OF_CHARACTER, request));

export const getCharacterPlotListKey = (params: CharacterParams) =>
  pageKeys(OF_CHARACTER, params, (page: PlotListResponse) => page.plots);

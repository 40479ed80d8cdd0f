import type { AxiosRequestConfig } from 'axios';
import { isRecord, listOf } from '#/lib/shapes';
import { publicRead } from '#/net/reads';
import { requireData } from '#/net/requireData';

/** A web game that a creator made and published. */
export interface SimulatorGame {
  project_id: string | number;
  game_id?: string | number;
  name: string;
  introduction?: string;
  /** What the creator says about this version. */
  publish_announcement?: string;
  /** Its origin is the only one that the bridge serves. */
  published_url?: string;
  publish_version?: string | number;
  nsfw?: boolean;
  is_public?: boolean;
  /** Something changed since the last version: its profile opens before the game does. */
  version_change?: boolean;
  assets?: { cover?: { content_url?: string } } | null;
  creator?: { user_id: string | number; nickname?: string; avatar_url?: string } | null;
  /** Of the creator, for games without a creator's record. */
  user_id?: string | number;
  stats?: { play_count?: number } | null;
}

export interface SimulatorGamePage {
  items?: SimulatorGame[];
  total: number;
  page: number;
  size: number;
  has_more: boolean;
}

/** Its ids come as text or as numbers. */
export const simulatorGame: Partial<SimulatorGame> = {
  name: '',
  introduction: '',
  publish_announcement: '',
  published_url: '',
  nsfw: false,
  is_public: false,
  version_change: false,
  assets: { cover: { content_url: '' } },
  creator: { user_id: '', nickname: '', avatar_url: '' },
  stats: { play_count: 0 },
};

const toGames = (list: SimulatorGame[] | undefined) => listOf(simulatorGame as SimulatorGame, list);

interface ListParams {
  nsfw?: boolean;
  page?: number;
  size?: number;
}

const listBody = (params: ListParams) => ({ nsfw: false, page: 0, size: 20, ...params });

export const getSimulatorGameListKey = (params: ListParams = {}) => ({
  key: 'simulator-game-list',
  req: listBody(params),
});

export async function getSimulatorGameList(params: ListParams = {}): Promise<SimulatorGamePage> {
  const body = listBody(params);
  const data = await publicRead<SimulatorGamePage>('/game/public/projects', body);
  if (isRecord(data)) return { ...data, items: toGames(data.items) };
  return { items: [], total: 0, page: body.page, size: body.size, has_more: false };
}

export const getSimulatorGameDetailKey = (projectId: string) =>
  projectId ? (['simulator-game-detail', projectId] as const) : null;

export async function getSimulatorGameDetail(
  projectId: string,
  options?: AxiosRequestConfig,
): Promise<SimulatorGame> {
  const data = await publicRead<{ projects?: SimulatorGame[] }>(
    '/game/public/projects',
    { game_ids: [projectId] },
    options,
  );
  return requireData(toGames(data?.projects)[0], 'No data');
}

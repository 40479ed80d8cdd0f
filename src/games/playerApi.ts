/** The calls of somebody who has opened a game. They stand apart from those of the cards, which Home loads. */

import { recordsOf } from '#/lib/shapes';
import type { ApiResponse } from '#/net/apiResponse';
import { authClient, authPost } from '#/net/authClient';
import { BASE_API_URL } from '#/net/http';
import { authRead } from '#/net/reads';
import { requireData } from '#/net/requireData';
import { sendOnce } from '#/net/sendOnce';
import type { ChatModel } from '#/net/types';

export const STUDIO_API_BASE_URL = `${BASE_API_URL}/studio`;

export interface SimulatorGameStats {
  play_count?: number;
  connection_count?: number;
}

export interface ProjectModelSetting {
  chat_models: ChatModel[];
  text_model_id?: string;
  /** The limit of the memory, in tokens. */
  context_length?: number;
}

export const postGamePlay = (play: { game_id: string; version?: string | number }) =>
  authPost('/game/play', play);

export const shareGame = (game_id: string) => authPost('/user/share/game', { game_id });

/**
 * An empty id gives a null key, for which SWR makes no request.
 */
export const getGameStatsBatchKey = (projectId: string) =>
  projectId ? ['game-stats-batch', projectId] : null;

/**
 * The answer is keyed by game id, so a caller who asks about one game still has to pick its entry
 * out of items.
 */
export const getGameStatsBatch = (game_ids: string[]) =>
  authRead<{ items?: Record<string, SimulatorGameStats> }>('/game/stats/batch', { game_ids });

/**
 * The language is part of the key, so each language has its own entry. An empty one counts as 'en'
 * and shares that entry.
 */
export const getSimulatorGameModelSettingKey = (projectId: string, language: string) =>
  projectId ? (['simulator-game-model-setting', projectId, language || 'en'] as const) : null;

export async function getSimulatorGameModelSetting(
  project_id: string,
  language_code: string,
): Promise<ProjectModelSetting> {
  const data = await authRead<ProjectModelSetting>('/user_project_setting/get', {
    project_id,
    language_code,
  });
  const setting = requireData(data, 'No data');
  // Only the list of models goes through recordsOf, with the names of two of its fields; the rest
  // of the setting is passed on as it came.
  return { ...setting, chat_models: recordsOf(setting.chat_models, 'text_model_id', 'name') };
}

/**
 * The name given to sendOnce holds the project alone: saves of two games differ in it, two saves
 * of one game don't, whatever their values.
 */
export const saveSimulatorGameModelSetting = (setting: {
  project_id: string;
  text_model_id: string;
  context_length: number;
}) => sendOnce(`game setting ${setting.project_id}`, () => authPost('/user_project_setting/save', setting));

export const getMemoryTokenCountKey = (projectId: string) =>
  projectId ? (['memory-token-count', projectId] as const) : null;

export async function getMemoryTokenCount(project_id: string): Promise<number> {
  // The client hands back the whole response here: its data is the envelope, whose own data holds
  // the count.
  const { data } = await authClient.get<ApiResponse<{ memory_token_count?: number }>>(
    `${STUDIO_API_BASE_URL}/sdk/v1/chat/memory-token-count`,
    { params: { project_id } },
  );
  // A missing, null or non-numeric count becomes 0.
  return Number(data.data?.memory_token_count) || 0;
}

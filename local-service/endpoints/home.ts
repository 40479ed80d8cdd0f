import { findGame } from '../catalogue/catalogue';
import { games } from '../catalogue/games';
import { gameRecord } from '../catalogue/records';
import { type Endpoints, forAnyone, forUser } from '../endpoint';
import { pageOf } from './catalogue';

/** What the home screen asks for beside the catalogue. */
export const homeEndpoints: Endpoints = {
  '/activity/list_multilang': forUser(() => ({ list: [] })),
  '/game/public/projects': forAnyone(({ body, origin }) => {
    if (body.game_ids) {
      const wanted = (body.game_ids as unknown[]).flatMap((id) => findGame(String(id)) ?? []);
      return { projects: wanted.map((game) => gameRecord(game, origin)) };
    }
    const { page = 0, size = 20 } = body;
    return {
      items: pageOf(games, body).map((game) => gameRecord(game, origin)),
      total: games.length,
      page,
      size,
      has_more: (page + 1) * size < games.length,
    };
  }),
};

/*
 * Answers with game records, either for the ids that the caller names or as a page of the games
 * not hidden from the user.
 */
import { findGame } from '../catalogue/catalogue';
import { games } from '../catalogue/games';
import { gameRecord } from '../catalogue/records';
import { type Endpoints, forAnyone } from '../endpoint';
import { isHiddenFrom } from '../profile/ties';
import { pageOf } from './catalogue';

/** What the home screen asks for beside the catalogue. */
export const homeEndpoints: Endpoints = {
  '/game/public/projects': forAnyone(({ body, user, origin }) => {
    if (body.game_ids) {
      // An id without a game adds nothing, and the rest keep the order asked for.
      const wanted = (body.game_ids as unknown[]).flatMap((id) => findGame(String(id)) ?? []);
      return { projects: wanted.map((game) => gameRecord(game, origin)) };
    }
    const shown = games.filter((game) => !isHiddenFrom(user, game.creator));
    // Pages count from 0 here: with 45 games, page 1 gives 40 < 45, so more follow, and page 2
    // gives 60 and is the last.
    const { page = 0, size = 20 } = body;
    return {
      items: pageOf(shown, body).map((game) => gameRecord(game, origin)),
      total: shown.length,
      page,
      size,
      has_more: (page + 1) * size < shown.length,
    };
  }),
};

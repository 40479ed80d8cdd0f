import { type Endpoints, forAnyone, forUser } from '../endpoint';

/** What the home screen asks for beside the catalogue. */
export const homeEndpoints: Endpoints = {
  '/activity/list_multilang': forUser(() => ({ list: [] })),
  /** Nobody has published a game here. */
  '/game/public/projects': forAnyone(({ body }) =>
    body.game_ids
      ? { projects: [] }
      : { items: [], total: 0, page: body.page ?? 0, size: body.size ?? 20, has_more: false },
  ),
};

import { countersOf, findGame } from '../catalogue/catalogue';
import { games } from '../catalogue/games';
import { gameRecord } from '../catalogue/records';
import { now } from '../clock';
import { type Endpoints, forAnyone, forUser, invalid, pageOf } from '../endpoint';
import { models } from '../models';
import { isHiddenFrom } from '../profile/ties';
import { addControls } from '../server/control';
import { addPages, escapeHtml, plainPage } from '../server/pages';
import { progressIn, tallyOf } from './progress';

const gamesOf = (ids: unknown) => [ids].flat().flatMap((id) => findGame(String(id)) ?? []);

export const gameEndpoints: Endpoints = {
  '/game/public/projects': forAnyone(({ body, user, origin }) => {
    if (body.game_ids)
      return { projects: gamesOf(body.game_ids).map((game) => gameRecord(game, origin, user)) };
    const shown = games.filter((game) => !isHiddenFrom(user, game.creator) && (body.nsfw || !game.mature));
    const { page = 0, size = 20 } = body;
    return {
      items: pageOf(shown, body).map((game) => gameRecord(game, origin, user)),
      total: shown.length,
      page,
      size,
      has_more: (page + 1) * size < shown.length,
    };
  }),
  '/game/play': forUser(({ body, user }) => {
    const progress = progressIn(user, body.game_id);
    progress.playedAt = now();
    progress.playedVersion = body.version;
    tallyOf(progress.game).plays += 1;
    tallyOf(progress.game).players.add(user);
  }),
  '/game/stats/batch': forUser(({ body }) => {
    const items = gamesOf(body.game_ids).map((game) => {
      const { messages, chats } = countersOf(game.id);
      const { plays, players } = tallyOf(game);
      return [game.id, { play_count: messages + plays, connection_count: chats + players.size }];
    });
    return { items: Object.fromEntries(items) };
  }),
  '/user/share/game': forUser(({ body, user }) => {
    tallyOf(progressIn(user, body.game_id).game).shares += 1;
  }),
  '/user/chatted/game/delete': forUser(({ body, user }) => {
    const progress = progressIn(user, body.game_id);
    progress.playedAt = undefined;
    progress.isPinned = false;
  }),
  '/user_project_setting/get': forUser(({ body, user }) => {
    const { modelId, memoryLimit } = progressIn(user, body.project_id);
    return { chat_models: models, text_model_id: modelId, context_length: memoryLimit };
  }),
  '/user_project_setting/save': forUser(({ body: { project_id, text_model_id, context_length }, user }) => {
    const progress = progressIn(user, project_id);
    if (!models.some((model) => model.text_model_id === text_model_id)) throw invalid('No such model');
    if (!Number.isInteger(context_length) || context_length < 8 * 1024) throw invalid('Invalid memory limit');
    progress.modelId = text_model_id;
    progress.memoryLimit = context_length;
  }),
};

for (const { id, name, introduction } of games) {
  addPages({
    [`/world/${id}`]: () =>
      plainPage(name, `<p>${escapeHtml(introduction)}</p><p>Play it in the app, on the World tab.</p>`),
  });
}

addControls({ game_shares: ({ id }) => tallyOf(findGame(id)!).shares });

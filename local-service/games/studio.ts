/** What games call through the app. The studio answers with statuses and bare JSON, not with the envelope. */
import { randomUUID } from 'node:crypto';
import { findCharacter, findGame } from '../catalogue/catalogue';
import { nowInSeconds } from '../clock';
import { Bare, type Endpoints, EventStream, forUser, pause, type UserCall } from '../endpoint';
import { gemsOf, spendGems } from '../gems';
import { models, priceOf } from '../models';
import { settings } from '../settings';
import { type Mystery, mysteries, solve } from './mysteries';
import { type Archive, type Progress, playedBy, progressOf } from './progress';

const WORD_MS = 90;
const SLOTS = 3;

function refuse(status: number, detail: string): never {
  throw new Bare({ detail }, status);
}

const text = (value: unknown, name: string): string =>
  typeof value === 'string' ? value : refuse(422, `${name} is missing.`);

const progressFor = ({ user, body }: UserCall): Progress =>
  progressOf(user, findGame(text(body.project_id, 'project_id')) ?? refuse(404, 'No such project.'));

const mysteryOf = ({ game }: Progress): Mystery =>
  mysteries.get(game.id) ?? refuse(404, 'The project is not published.');

const nameOf = (id: string) => findCharacter(id)!.name;

/** Charges for a reply, and gives it at once or word by word. */
function reply({ user, body, signal }: UserCall, progress: Progress, content: string, more = {}) {
  const model = models.find(({ text_model_id }) => text_model_id === progress.modelId)!;
  const gems = priceOf(model, Math.min(progress.memory, progress.memoryLimit));
  const { red, blue } = gemsOf(user);
  if (gems > red + blue) refuse(402, 'Not enough gems.');
  spendGems(user, gems, {
    kind: 'world',
    title: progress.game.name,
    reference: progress.game.id,
    creatorId: progress.game.creator,
  });

  const whole = { content, gems, ...more };
  async function* frames() {
    yield { type: 'meta', model: model.name, gems };
    for (const word of content.split(/(?<= )/)) {
      await pause(WORD_MS / settings.pace, signal);
      yield { type: 'delta', content: word };
    }
    yield { type: 'done', ...whole };
  }
  return body.stream ? new EventStream(frames()) : new Bare(whole);
}

function testimony(mystery: Mystery, caseNumber: string, id: string, question: string): string {
  const { place, company, cleared } = solve(mystery, caseNumber).statementOf(id);
  const pick = (...lines: string[]) => lines[(Number(id) + caseNumber.length) % lines.length]!;
  if (/where/i.test(question)) {
    return pick(
      `I was in ${place}, and I never left it.`,
      `In ${place}. Is that a crime now?`,
      `Why, in ${place}, like any sensible person.`,
    );
  }
  if (/who/i.test(question)) {
    const other = nameOf(company);
    return pick(
      `${other}, and nobody else. It felt like hours.`,
      `Only ${other}. Go and ask!`,
      `Just ${other}, who talked the whole time.`,
    );
  }
  const thing = mystery.suspects[cleared];
  return pick(
    `Somebody ran past. Whoever it was did not have ${thing}.`,
    `Only a shadow, in a great hurry. But I would have noticed ${thing}, and there was none.`,
  );
}

const bare = (answer: (progress: Progress, body: UserCall['body']) => unknown) =>
  forUser((call) => new Bare(answer(progressFor(call), call.body)));

const archiveIn = ({ archives }: Progress, uuid: unknown): Archive =>
  archives.get(String(uuid)) ?? refuse(404, 'That saved game is gone.');

const sdk: Endpoints = {
  // No model stands behind this: it retells the last message. It names no project, so the game played last pays.
  '/respond': forUser((call) => {
    const progress = playedBy(call.user)[0] ?? refuse(404, 'No game is running. Open it again.');
    return reply(call, progress, text(call.body.messages?.at?.(-1)?.content, 'messages'));
  }),
  // A session's id begins with the number of its case.
  '/characters/respond': forUser((call) => {
    const progress = progressFor(call);
    const mystery = mysteryOf(progress);
    const character_id = text(call.body.character_id, 'character_id');
    if (!Object.hasOwn(mystery.suspects, character_id)) refuse(404, 'No such character.');
    const question = text(call.body.content, 'content');
    const session_id = String(call.body.session_id || `1-${character_id}`);
    const content = testimony(mystery, session_id.split('-')[0]!, character_id, question);
    const answer = reply(call, progress, content, { session_id });
    const session = progress.sessions.get(session_id) ?? { character_id, messages: [] };
    session.messages.push({ role: 'user', content: question }, { role: 'assistant', content });
    progress.sessions.set(session_id, session);
    return answer;
  }),
  '/operators/verdict/resolve': forUser((call) => {
    const progress = progressFor(call);
    const mystery = mysteryOf(progress);
    const { culprit, statementOf } = solve(mystery, text(call.body.contexts?.[0]?.content, 'The case'));
    const { place, company } = statementOf(culprit);
    const content = `${nameOf(culprit)} ${mystery.deed}, and was never in ${place}: ${nameOf(company)} was there with ${nameOf(statementOf(company).company)} alone.`;
    return reply(call, progress, content, { is_correct: call.body.input === culprit });
  }),

  '/chat/memory-token-count': forUser((call) => ({ memory_token_count: progressFor(call).memory })),
  '/chat/sessions': bare(({ sessions }) => ({
    sessions: [...sessions].map(([session_id, { character_id }]) => ({ session_id, character_id })),
  })),
  '/chat/messages': bare(({ sessions }, { session_id, cursor = 0, limit = 20 }) => {
    const { messages } = sessions.get(session_id) ?? refuse(404, 'No such session.');
    const [start, end] = [Number(cursor), Number(cursor) + Number(limit)];
    if (!(start >= 0 && end > start)) refuse(422, 'Invalid cursor or limit.');
    return { messages: messages.slice(start, end), next_cursor: end < messages.length ? String(end) : null };
  }),
  '/chat/reset': bare(({ sessions }, { character_id, reset_all }) => {
    for (const [id, session] of sessions) {
      if (reset_all || !character_id || session.character_id === character_id) sessions.delete(id);
    }
    return { ok: true };
  }),

  '/archives/save': bare((progress, body) => {
    progress.autosave = text(body.game_state_data, 'game_state_data');
    return { ok: true };
  }),
  '/archives/resume': bare(({ autosave }) => ({ game_state_data: autosave ?? null })),
  '/archives/list': bare(({ archives }) => ({
    archives: [...archives.values()].map(({ game_state_data: _, ...listed }) => listed),
  })),
  '/archives/create': bare(({ archives }, { slot_id, name, game_state_data }) => {
    if (!(slot_id >= 1 && slot_id <= SLOTS)) refuse(422, `There are ${SLOTS} slots.`);
    if ([...archives.values()].some((archive) => archive.slot_id === slot_id))
      refuse(422, 'That slot is taken.');
    const archive_uuid = randomUUID();
    archives.set(archive_uuid, {
      archive_uuid,
      slot_id,
      name: name || `Slot ${slot_id}`,
      game_state_data: text(game_state_data, 'game_state_data'),
      updated_at: nowInSeconds(),
    });
    return { archive_uuid };
  }),
  '/archives/load': bare((progress, body) => archiveIn(progress, body.archive_uuid)),
  '/archives/rename': bare((progress, body) => {
    archiveIn(progress, body.archive_uuid).name = text(body.name, 'name');
    return { ok: true };
  }),
  '/archives/delete': bare(({ archives }, { archive_uuid_list }) => ({
    deleted: [archive_uuid_list].flat().filter((uuid) => archives.delete(uuid)).length,
  })),
};

export const studioEndpoints: Endpoints = Object.fromEntries(
  Object.entries(sdk).map(([path, endpoint]) => [`/studio/sdk/v1${path}`, endpoint]),
);

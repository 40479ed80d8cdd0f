import { perUser, type ServiceUser } from '../accounts/users';
import { findGame } from '../catalogue/catalogue';
import type { Game } from '../catalogue/types';
import { invalid } from '../endpoint';
import { DEFAULT_MODEL_ID } from '../models';

export interface Session {
  character_id: string;
  messages: { role: 'user' | 'assistant'; content: string }[];
}

export interface Archive {
  archive_uuid: string;
  slot_id: number;
  name: string;
  game_state_data: string;
  updated_at: number;
}

/** What every model is told before a game begins. */
const RULES_TOKENS = 6000;

/** All that is kept of one user in one game. */
export class Progress {
  modelId = DEFAULT_MODEL_ID;
  memoryLimit = 32 * 1024;
  readonly sessions = new Map<string, Session>();
  readonly archives = new Map<string, Archive>();
  autosave?: string;
  playedVersion?: unknown;
  /** In milliseconds; absent while the game is not in the chat list. */
  playedAt?: number;
  isPinned = false;

  constructor(readonly game: Game) {}

  /** In tokens. */
  get memory(): number {
    const said = [...this.sessions.values()].flatMap(({ messages }) =>
      messages.map(({ content }) => content),
    );
    return RULES_TOKENS + Math.ceil(said.join('').length / 4);
  }
}

const kept = perUser(() => new Map<Game, Progress>());

export function progressOf(user: ServiceUser, game: Game): Progress {
  if (!kept(user).has(game)) kept(user).set(game, new Progress(game));
  return kept(user).get(game)!;
}

/** The latest first. */
export const playedBy = (user: ServiceUser): Progress[] =>
  [...kept(user).values()].filter(({ playedAt }) => playedAt).sort((a, b) => b.playedAt! - a.playedAt!);

export const versionOf = (game: Game): number => (game.announcement ? 2 : 1);

const tallies = new Map<Game, { plays: number; shares: number; players: Set<ServiceUser> }>();

/** Since the service started. */
export function tallyOf(game: Game) {
  if (!tallies.has(game)) tallies.set(game, { plays: 0, shares: 0, players: new Set() });
  return tallies.get(game)!;
}

export function progressIn(user: ServiceUser, gameId: unknown): Progress {
  const game = findGame(String(gameId));
  if (!game) throw invalid('No such game');
  return progressOf(user, game);
}

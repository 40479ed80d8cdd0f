import { sendEvent } from '#/analytics/sendEvent';
import type { ChattedItem } from '#/chatdata/types';
import type { CreatedItem } from '#/profile/types';
import type { SimulatorGame } from './simulatorGameApi';

type Id = string | number | null | undefined;

/** A game and who made it, as the analytics service is told. */
export interface SimulatorTracking {
  simulatorId: Id;
  creatorId: Id;
}

/** The same event of the same card counts once in this time. */
const REPEAT_MS = 2000;

const lastSent = new Map<string, number>();

export const getSimulatorTrackingFromProject = (game: SimulatorGame): SimulatorTracking => ({
  simulatorId: game.project_id,
  creatorId: game.creator?.user_id ?? game.user_id,
});

export const getSimulatorTrackingFromChatItem = (item: ChattedItem): SimulatorTracking => ({
  simulatorId: item.game_id,
  creatorId: item.creator_id ?? item.user_id ?? item.creator?.user_id,
});

export const getSimulatorTrackingFromCreatedItem = ({ game_id, game }: CreatedItem): SimulatorTracking => ({
  simulatorId: game?.project_id || game_id,
  creatorId: game?.creator?.user_id ?? game?.user_id,
});

/** Says nothing of a game without an id. */
export function trackSimulatorEvent(
  name: string,
  { simulatorId, creatorId }: SimulatorTracking,
  more?: Record<string, string | number>,
): void {
  if (!simulatorId) return;
  sendEvent(name, { simulator_id: String(simulatorId), creator_id: String(creatorId ?? ''), ...more });
}

function trackCard(name: string, card: SimulatorTracking & { pageName: string }) {
  const { simulatorId, pageName } = card;
  if (!simulatorId) return;
  const key = [name, pageName, simulatorId].join(':');
  const now = Date.now();
  if (now - (lastSent.get(key) ?? Number.NEGATIVE_INFINITY) < REPEAT_MS) return;
  lastSent.set(key, now);
  trackSimulatorEvent(name, card, { page_name: pageName });
}

export const trackSimulatorCardExposure = (card: SimulatorTracking & { pageName: string }): void =>
  trackCard('simulator_card_exposure', card);

export const trackSimulatorCardClick = (card: SimulatorTracking & { pageName: string }): void =>
  trackCard('simulator_card_click', card);

import { AppEventEmitter } from '#/platform/AppEventEmitter';

export const FAVORITE_EVENTS = {
  LIKE_UPDATED: 'LIKE_UPDATED',
  FAVORITE_UPDATED: 'FAVORITE_UPDATED',
} as const;

type FavoriteEvent = keyof typeof FAVORITE_EVENTS;

/** Tells open profiles that the service has accepted a change of the user's likes or favourites. */
export const favoriteEvents: {
  /** Gives the function that removes the listener. */
  addListener: (name: FavoriteEvent, listener: () => void) => () => void;
  emit: (name: FavoriteEvent) => void;
} = AppEventEmitter;

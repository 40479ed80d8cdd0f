/** What the home feed knows of a recommended card. It goes with the card into the chat. */
export interface RecommendTrackingContext {
  itemId: string;
  itemType: 'character' | 'story' | (string & {});
  /** The feed request that gave the card. */
  requestId?: string;
  expId?: string;
  sourcePage?: string;
  itemLangCode?: string;
}

/** Where a chat was opened from, when that was a search result. */
export interface SearchTracking {
  contentId?: string;
  sessionId?: string;
  searchTab?: string;
  /** Counted from 1. */
  itemPosition?: number;
}

/** The context of a recommended card, reported back when its chat is left. */
export type RecommendTracking = RecommendTrackingContext;

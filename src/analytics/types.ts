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

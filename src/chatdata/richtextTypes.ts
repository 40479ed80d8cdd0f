/** Records of a chat with a character written in HTML. Nothing here runs. */

export interface RichtextMessage {
  /** A whole number of any size; the greeting is "0". */
  sequence: string;
  sender_type: 'user' | 'character';
  receiver_type: 'user' | 'character';
  /** HTML, markdown or plain text; JSON in a reward card. */
  content: string;
  content_type: 'text' | 'relationship_reward';
  /** Unix seconds. */
  timestamp: number;
  type: 'message';
  /** The versions of a retold reply, oldest first. Only this device knows them. */
  retellHistory?: RichtextMessage[];
  currentRetellIndex?: number;
}

/** What the user has said and the service hasn't answered. */
export interface PendingRichtextMessage extends RichtextMessage {
  id: string;
  status: 'pending' | 'failed';
  /** The newest message of the history at the time, if that was known. */
  sentAfter?: string;
}

export interface RichtextHistoryPage {
  /** Newest first. */
  messages: RichtextMessage[];
  has_more: boolean;
  conversation_id: string;
}

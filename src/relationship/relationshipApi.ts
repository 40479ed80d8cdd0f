import { authPost } from '#/net/authClient';

/** How close the user and a character have come. */
export interface CharRelationshipStatus {
  character_id: string;
  /** The stage, 1 to 5. */
  current_level?: number;
  /** The level, 1 to 100. */
  current_sub_level?: number;
  is_relationship_open?: boolean;
}

export const batchGetChatHistoryRelationship = async (character_ids: string[]) =>
  (
    await authPost<{ items?: CharRelationshipStatus[] }>('/user/character/relationship/batch_get', {
      character_ids,
    })
  )?.items;

/** Whether the relationship with a character runs. */
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { readInTurn } from '#/net/inTurn';
import { logFailure } from '#/net/logFailure';
import { sendOnce } from '#/net/sendOnce';
import { getRelationshipStatus, updateRelationshipStatus } from './relationshipApi';

const turnOf = (characterId: string) => `relationship switch ${characterId}`;

/** Brings it into the chat's record. Never fails. */
export const fetchRelationshipSwitch = (characterId: string): Promise<void> =>
  readInTurn(turnOf(characterId), () => getRelationshipStatus(characterId)).then(
    (isOn) => {
      if (isOn) getChatPreloadCache(characterId).getState().setRelationshipEnabled(true);
    },
    (error) => logFailure('Failed to fetch relationship status:', error),
  );

export const saveRelationshipSwitch = (character_id: string, is_enabled: boolean) =>
  sendOnce(turnOf(character_id), () => updateRelationshipStatus({ character_id, is_enabled }));

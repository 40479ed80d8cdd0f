import { ReviewStage } from '#/create/ReviewStage';
import type { OwnCharacter } from '#/create/types';
import { CharacterType } from '#/net/characterKinds';

/** The service has both words for it. */
const CLEARED = ['approved', 'success'];

const mayJoin = ({ review_stage, minor_review_status = '', character_type }: OwnCharacter) =>
  review_stage === ReviewStage.Pass &&
  CLEARED.includes(minor_review_status) &&
  (character_type ?? CharacterType.Single) === CharacterType.Single;

const searchTextOf = ({ nickname, introduction, greeting, scenario }: OwnCharacter) =>
  [nickname, introduction, greeting, scenario].filter(Boolean).join(' ').toLowerCase();

/** Those of the user's characters that may join a cast and fit the search. */
export function findCandidates(characters: OwnCharacter[], search: string): OwnCharacter[] {
  const query = search.trim().toLowerCase();
  return characters.filter(
    (character) => mayJoin(character) && (!query || searchTextOf(character).includes(query)),
  );
}

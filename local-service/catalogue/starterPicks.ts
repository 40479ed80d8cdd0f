import { perUser } from '../accounts/users';
import { type Endpoints, forUser, invalid } from '../endpoint';
import { characters, countersOf, creatorOf, knownCharacter, tagsOf } from './catalogue';
import { highestFirst } from './lists';
import { characterRecord } from './records';
import { type Tag, tags } from './tags';
import type { Character } from './types';

const MOST_CHARACTERS = 10;
const FEWEST_CHARACTERS = 2;

/** What a new user said to be into: "male", "female" or "all". */
const orientationOf = perUser(() => ({ value: 'all' }));

function readOrientation(body: { orientation_preference?: unknown }): string {
  const value = String(body.orientation_preference);
  if (!['male', 'female', 'all'].includes(value)) throw invalid('Invalid orientation');
  return value;
}

interface Offer {
  tag: Tag;
  picks: Character[];
}

/**
 * The tags with their best known characters. The first of them lends the tag her picture, so each tag
 * begins with somebody that no tag before it began with. A newcomer is offered nothing mature and no groups.
 */
function offersFor(orientation: string): Offer[] {
  const suited = highestFirst(
    characters.filter(
      (character) =>
        !character.mature && !character.cast && (orientation === 'all' || character.gender === orientation),
    ),
    ({ id }) => countersOf(id).messages,
  );
  const shown = new Set<Character>();
  return tags.flatMap((tag) => {
    const found = suited.filter((character) => tagsOf(character).includes(tag));
    const first = found.find((character) => !shown.has(character)) ?? found[0];
    if (!first || found.length < FEWEST_CHARACTERS) return [];
    shown.add(first);
    const picks = [first, ...found.filter((character) => character !== first)].slice(0, MOST_CHARACTERS);
    return { tag, picks };
  });
}

export const starterPicksEndpoints: Endpoints = {
  '/starter_picks/orientation': forUser(({ body, user }) => {
    orientationOf(user).value = readOrientation(body);
    if (user.record.onboarding_status === 'orientation_selection') {
      user.record.onboarding_status = 'character_selection';
    }
    return { onboarding_status: user.record.onboarding_status };
  }),
  '/starter_picks/tags': forUser(({ body, origin }) =>
    offersFor(readOrientation(body)).map(({ tag, picks }) => ({
      tag_id: tag.id,
      tag_name: tag.name,
      image_url: characterRecord(picks[0]!, origin).image_url,
      character_count: picks.length,
    })),
  ),
  '/starter_picks/tag/characters': forUser(({ body, user, origin }) => {
    const offer = offersFor(orientationOf(user).value).find(({ tag }) => tag.id === body.tag_id);
    return (offer?.picks ?? []).map((character) => ({
      ...characterRecord(character, origin),
      total_messages: countersOf(character.id).messages,
      fans_count: countersOf(character.id).fans,
      creator_nickname: creatorOf(character).nickname,
    }));
  }),
  '/starter_picks/complete': forUser(({ body, user }) => {
    if (!body.is_skip) knownCharacter(body.character_id);
    // Who starts a chat is asked for a name there; who skips is done.
    user.record.onboarding_status = body.is_skip ? 'completed' : 'profile_setup';
    return { onboarding_status: user.record.onboarding_status };
  }),
};

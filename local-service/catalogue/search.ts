import type { PublicUserInfo } from '#/net/types';
import { perUser } from '../accounts/users';
import { type Endpoints, forAnyone, forUser, invalid, pageOf } from '../endpoint';
import { everybody, statsOf } from '../profile/people';
import { isHiddenFrom } from '../profile/ties';
import { countersOf, creatorOf, listedCharacters } from './catalogue';
import { characterMatches, highestFirst, sortings } from './lists';
import { matchTerm } from './matchTerm';
import { characterRecord, greetingVideoRecord } from './records';
import { tags } from './tags';
import type { Character } from './types';

const popularTerms = [
  'dragon',
  'tea',
  'detective',
  'space captain',
  'ghost',
  'night market',
  'bakery',
  'sea',
];

/** Terms that a user searched for, the latest first. */
const historyOf = perUser(() => ({ terms: [] as string[] }));

function termOf(body: { search_term?: unknown }): string {
  if (typeof body.search_term !== 'string' || !body.search_term.trim()) throw invalid('Invalid search term');
  return body.search_term.trim();
}

/** A name counts most, then the tags, then what is told about the character. */
const relevance = (character: Character, term: string) =>
  matchTerm(term, character.name) * 4 +
  matchTerm(term, character.tags.join(' ')) * 2 +
  matchTerm(term, `${character.name} ${character.tags.join(' ')} ${character.introduction}`) +
  matchTerm(term, creatorOf(character).nickname);

/** The same search has the same id, whatever the page. */
const sessionId = (kind: string, term: string) => `${kind}-${Buffer.from(term).toString('base64url')}`;

const creatorHit = ({ user_id, nickname, avatar_url, bio }: PublicUserInfo) => ({
  user_id,
  nickname,
  avatar: avatar_url,
  bio,
  ...statsOf(user_id),
});

export const searchEndpoints: Endpoints = {
  '/search/character_search': forAnyone(({ body, user, origin }) => {
    const term = termOf(body);
    const { sorting = 'Comprehensive' } = body;
    if (sorting !== 'Comprehensive' && !Object.hasOwn(sortings, sorting)) throw invalid('Invalid sorting');
    const order =
      sorting === 'Comprehensive' ? (item: Character) => relevance(item, term) : sortings[sorting]!;
    const filter = { gender: body.gender, nsfw: body.nsfw, tag_ids: body.tags };
    const found = listedCharacters(user).filter(
      (character) => characterMatches(character, filter) && relevance(character, term) > 0,
    );
    const hits = pageOf(highestFirst(found, order), body, 1);
    if (user) {
      const history = historyOf(user);
      history.terms = [term, ...history.terms.filter((known) => known !== term)].slice(0, 50);
    }
    return {
      search_session_id: sessionId('character', term),
      total: found.length,
      hits: hits.map((character) => ({
        ...characterRecord(character, origin),
        total_messages: countersOf(character.id).messages,
        creator_nickname: creatorOf(character).nickname,
        greeting_video: greetingVideoRecord(character, origin),
      })),
    };
  }),
  '/search/user_search': forAnyone(({ body, user, origin }) => {
    const term = termOf(body);
    const viewer = body.enable_blacklist_filter === false ? undefined : user;
    const likeness = ({ user_id, nickname }: PublicUserInfo) =>
      user_id === term ? 1 : matchTerm(term, nickname);
    const found = everybody(origin).filter(
      (person) => likeness(person) > 0 && !isHiddenFrom(viewer, person.user_id),
    );
    const hits = pageOf(highestFirst(found, likeness), body, 1);
    return {
      search_session_id: sessionId('creator', term),
      total: found.length,
      hits: hits.map(creatorHit),
    };
  }),
  '/search/character/suggest': forAnyone(({ body, user }) => {
    const term = termOf(body);
    const forAll = listedCharacters(user).filter((character) => !character.mature);
    const texts = [
      ...forAll.map((character) => character.name),
      ...tags.filter((tag) => !tag.mature).map((tag) => tag.name),
      ...popularTerms,
    ].filter((text) => matchTerm(term, text) > 0);
    // Then those whom the search would find for another reason than their name.
    const others = highestFirst(
      forAll.filter((character) => relevance(character, term) > 0),
      (character) => relevance(character, term),
    ).map((character) => character.name);
    return [...new Set([...highestFirst(texts, (text) => matchTerm(term, text)), ...others])].slice(0, 10);
  }),
  '/search/popular_search_terms': forAnyone(() =>
    popularTerms.map((term, place) => ({ Member: term, Score: popularTerms.length - place })),
  ),
  '/search/recent_history': forUser(({ body, user }) => historyOf(user).terms.slice(0, body.size ?? 10)),
  '/search/clear_history': forUser(({ user }) => {
    historyOf(user).terms = [];
    return null;
  }),
};

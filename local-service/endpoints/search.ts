/*
 * Searches characters and creators by a term, suggests texts for a term being typed, and keeps
 * each user's recent terms. Searches and suggestions clean the term with termOf, score candidates
 * through matchTerm, drop those that score nothing and put the highest first. The totals count
 * what was found before the page is cut. Character searches by a known user also feed the history
 * that two further calls read and clear.
 */
import { countersOf, creatorOf, listedCharacters } from '../catalogue/catalogue';
import { creators } from '../catalogue/creators';
import { matchTerm } from '../catalogue/matchTerm';
import { avatarUrl, characterRecord, greetingVideoRecord } from '../catalogue/records';
import { tags } from '../catalogue/tags';
import type { Character, Creator } from '../catalogue/types';
import { type Endpoints, forAnyone, forUser } from '../endpoint';
import { perUser } from '../users';
import { characterMatches, highestFirst, invalid, pageOf, sortings } from './catalogue';

/**
 * The order is the ranking: of these eight terms the first is given a score of 8 and the last 1.
 */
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

/**
 * Trimming makes " tea " and "tea" one term, both in the history and in the session id.
 */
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

/**
 * Unlisted characters are left out, and so do not count in a creator's figures either.
 */
const charactersBy = (creator: Creator) =>
  listedCharacters().filter((character) => character.creator === creator.id);

const total = (found: Character[], key: 'messages' | 'fans') =>
  found.reduce((sum, { id }) => sum + countersOf(id)[key], 0);

const creatorHit = (creator: Creator, origin: string) => ({
  user_id: creator.id,
  nickname: creator.nickname,
  avatar: avatarUrl(creator.id, origin),
  bio: creator.bio,
  followees_count: total(charactersBy(creator), 'fans'),
  total_interactions: total(charactersBy(creator), 'messages'),
  created_characters_count: charactersBy(creator).length,
});

export const searchEndpoints: Endpoints = {
  '/search/character_search': forAnyone(({ body, user, origin }) => {
    const term = termOf(body);
    const { sorting = 'Comprehensive' } = body;
    // The comprehensive order needs the term and is therefore made here; other names are looked up
    // in sortings, and an unknown one is refused.
    const order =
      sorting === 'Comprehensive' ? (item: Character) => relevance(item, term) : sortings[sorting];
    if (!order) throw invalid('Invalid sorting');
    const filter = { gender: body.gender, nsfw: body.nsfw, tag_ids: body.tags };
    // The term has to match under every sorting, as the order only ranks what this finds.
    const found = listedCharacters().filter(
      (character) => characterMatches(character, filter) && relevance(character, term) > 0,
    );
    const hits = pageOf(highestFirst(found, order), body, 1);
    if (user) {
      const history = historyOf(user);
      // The term leaves its old place before it goes to the front: searching "tea" with sea, tea
      // stored gives tea, sea. Asking for further pages of a search thus adds no repeats. Past 50
      // terms the oldest drops out.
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
  '/search/user_search': forAnyone(({ body, origin }) => {
    const term = termOf(body);
    const found = creators.filter((creator) => matchTerm(term, creator.nickname) > 0);
    const hits = pageOf(
      highestFirst(found, (creator) => matchTerm(term, creator.nickname)),
      body,
      1,
    );
    return {
      search_session_id: sessionId('creator', term),
      total: found.length,
      hits: hits.map((creator) => creatorHit(creator, origin)),
    };
  }),
  '/search/character/suggest': forAnyone(({ body }) => {
    const term = termOf(body);
    // Suggestions do not look at who is asking, so mature characters, and mature tags below, are
    // left out for everybody.
    const forAll = listedCharacters().filter((character) => !character.mature);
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
    // Direct matches come first, then the others. The set keeps a text at its first place, and
    // cutting to 10 after that means repeats take up no room.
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

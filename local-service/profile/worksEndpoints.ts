import { characters, countersOf, creatorOf } from '../catalogue/catalogue';
import { games } from '../catalogue/games';
import { highestFirst } from '../catalogue/lists';
import { isListed, madeBy, madeCharacters, madeStories, reviewOf } from '../catalogue/made';
import {
  characterRecord,
  characterStats,
  creatorRecord,
  gameRecord,
  storyRecord,
} from '../catalogue/records';
import { stories } from '../catalogue/stories';
import type { Character, Game, Story } from '../catalogue/types';
import { ownCharacterRecord, ownStoryRecord } from '../create/madeRecords';
import { type Call, type Endpoints, forAnyone, forUser, invalid, listIn, page } from '../endpoint';
import { pins } from './ties';

const MOST_PINS = 3;

type Work =
  { type: 'character'; item: Character } | { type: 'story'; item: Story } | { type: 'game'; item: Game };

/** A game may have the number of a character. */
const pinOf = ({ type, item }: Work) => `${type} ${item.id}`;
const isPinned = (work: Work) => pins.has(work.item.creator, pinOf(work));

/** All that somebody has made: the pinned first, the latest pin at the top, and then the newest. */
function worksBy(id: string): Work[] {
  const isTheirs = ({ creator }: { creator: string }) => creator === id;
  const works = [
    ...[...madeBy(id, madeCharacters), ...characters.filter(isTheirs)].map(
      (item): Work => ({ type: 'character', item }),
    ),
    ...[...madeBy(id, madeStories), ...stories.filter(isTheirs)].map(
      (item): Work => ({ type: 'story', item }),
    ),
    ...games.filter(isTheirs).map((item): Work => ({ type: 'game', item })),
  ];
  const pinned = pins.of(id).reverse();
  const newestFirst = highestFirst(works, ({ item }) => countersOf(item.id).createdAt);
  return highestFirst(newestFirst, (work) => pinned.indexOf(pinOf(work)));
}

const shownToOthers = ({ body }: Call) =>
  worksBy(String(body.creator_id)).filter(
    (work) => (work.type === 'game' || isListed(work.item)) && (body.nsfw || !work.item.mature),
  );

const ofTypes = (works: Work[], types: unknown) =>
  works.filter(({ type }) => listIn(types)?.includes(type) ?? true);

const shownCharacter = (character: Character, origin: string) => ({
  ...characterRecord(character, origin),
  ...reviewOf(character),
  ...characterStats(character),
  stats: characterStats(character),
  creator: creatorRecord(creatorOf(character), origin),
});

/** Only the owner is told what the forms are filled from. */
function entryOf(work: Work, origin: string, isOwn: boolean) {
  const { id } = work.item;
  const is_pinned = isPinned(work);
  const entry = { item_type: work.type, item_id: id, is_pinned };
  if (work.type === 'game') return { ...entry, game_id: id, game: gameRecord(work.item, origin) };
  if (work.type === 'story') {
    const own = isOwn && ownStoryRecord(madeStories.get(id)!, origin);
    return {
      ...entry,
      story: { ...storyRecord(work.item, origin), ...reviewOf(work.item), ...own, is_pinned },
    };
  }
  const own = isOwn && ownCharacterRecord(madeCharacters.get(id)!, origin);
  return { ...entry, character: { ...shownCharacter(work.item, origin), ...own, is_pinned } };
}

const appeal = (idField: string, items: typeof madeCharacters | typeof madeStories) =>
  forUser(({ body, user }) => {
    const item = items.get(body[idField]);
    if (item?.creator !== user.id) throw invalid('You are not the creator');
    if (reviewOf(item).minor_review_status !== 'rejected')
      throw invalid('There is nothing to appeal against');
    item.made.verdict = { ...item.made.verdict, minor_review_status: 'pending' };
    return { [idField]: item.id, minor_review_status: 'pending' };
  });

/** What a profile shows of somebody's works, and what the owner does with them there. */
export const worksEndpoints: Endpoints = {
  '/user/created/list': forUser(({ body, user, origin }) => {
    const works = ofTypes(worksBy(user.id), body.types);
    const list = page(works, body.page, body.size).map((work) => entryOf(work, origin, true));
    return { list, total: works.length };
  }),
  '/character/list/creator/v2': forAnyone((call) => {
    const { body, origin } = call;
    const works = ofTypes(shownToOthers(call), body.types);
    return { list: page(works, body.page, body.size).map((work) => entryOf(work, origin, false)) };
  }),
  '/character/list/creator': forAnyone((call) => {
    const { body, origin } = call;
    const found = shownToOthers(call).flatMap((work) => (work.type === 'character' ? work.item : []));
    return { characters: page(found, body.page, body.size).map((one) => shownCharacter(one, origin)) };
  }),
  '/character/toggle_pin': forUser(({ body, user }) => {
    const works = worksBy(user.id);
    const work = works.find(({ type, item }) => type === body.item_type && item.id === body.item_id);
    if (!work) throw invalid('You are not the creator');
    // Counted among what is there: a deleted work holds no pin.
    if (!isPinned(work) && works.filter(isPinned).length >= MOST_PINS) {
      throw invalid(`up to ${MOST_PINS} pins allowed`);
    }
    return { is_pinned: pins.toggle(user.id, pinOf(work)) };
  }),
  '/character/appeal': appeal('character_id', madeCharacters),
  '/story/appeal': appeal('story_id', madeStories),
};

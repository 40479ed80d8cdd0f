import { type Endpoints, forAnyone, forUser, invalid, pageOf } from '../endpoint';
import { follows } from '../profile/ties';
import { seededRandom } from '../seededRandom';
import { countersOf, knownCharacter, knownStory, listedCharacters, listedStories } from './catalogue';
import { characterMatches, highestFirst, sortings, storyMatches } from './lists';
import { maySee } from './made';
import {
  characterDetail,
  characterEntry,
  plotFileRecord,
  storyDetail,
  storyRecord,
  tagRecord,
} from './records';
import { tags } from './tags';

export const catalogueEndpoints: Endpoints = {
  /** Everything that suits the filter, in an order of its own for each session. */
  '/recommend/recommend_feed/list': forAnyone(({ body, user, origin }) => {
    const random = seededRandom(String(body.session_id ?? ''));
    const entries = [
      ...listedCharacters(user)
        .filter((character) => characterMatches(character, body))
        .map((character) => ({ type: 'character', data: () => characterEntry(character, origin) })),
      ...listedStories(user)
        .filter((story) => storyMatches(story, body))
        .map((story) => ({ type: 'story', data: () => storyRecord(story, origin) })),
    ];
    const list = pageOf(highestFirst(entries, random), body).map(({ type, data }) => ({
      type,
      data: data(),
      request_id: `${body.session_id ?? ''}-${body.page ?? 0}`,
      exp_id: 'local',
    }));
    return { list };
  }),
  '/character/get/public_list': forAnyone(({ body, user, origin }) => {
    const sorting = body.sorting ?? 'Popular';
    if (!Object.hasOwn(sortings, sorting)) throw invalid('Invalid sorting');
    let found = listedCharacters(user).filter((character) => characterMatches(character, body));
    if (sorting === 'FollowersCharacterNew') {
      found = found.filter((character) => follows.has(user?.id, character.creator));
    }
    const list = pageOf(highestFirst(found, sortings[sorting]!), body);
    return { list: list.map((character) => characterEntry(character, origin)) };
  }),
  '/story/list': forAnyone(({ body, user, origin }) => {
    const found = listedStories(user).filter((story) => storyMatches(story, body));
    const list = pageOf(
      highestFirst(found, (story) => countersOf(story.id).messages),
      body,
    );
    return { storys: list.map((story) => storyRecord(story, origin)) };
  }),
  '/character/tags': forAnyone(({ body, origin }) => ({
    tags: tags
      .map((tag, sort_order) => ({ tag, sort_order }))
      .filter(({ tag }) => body.nsfw || !tag.mature)
      .map(({ tag, sort_order }) => ({ ...tagRecord(tag, origin), sort_order })),
  })),
  '/character/get/public': forAnyone(({ body, user, origin }) => {
    const character = knownCharacter(body.character_id);
    if (!maySee(character, user)) throw invalid('Character does not exist');
    const plot_file = character.creator === user?.id ? plotFileRecord(character) : null;
    return { ...characterDetail(character, origin), plot_file };
  }),
  '/story/detail': forAnyone(({ body, user, origin }) => {
    const story = knownStory(body.story_id);
    if (!maySee(story, user)) throw invalid('Story does not exist');
    return storyDetail(story, origin);
  }),
  '/character/story/relation': forUser(({ body, user, origin }) => {
    const { id } = knownCharacter(body.character_id);
    const related = listedStories(user).filter((story) => story.cast.includes(id));
    return {
      story_list: related.map((story) => storyRecord(story, origin)),
      story_total: related.length,
    };
  }),
};

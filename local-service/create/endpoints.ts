import './guides';
import './samples';
import type { ServiceUser } from '../accounts/users';
import {
  type MadeCharacter,
  type MadeStory,
  madeBy,
  madeCharacters,
  madeStories,
  reviewOf,
} from '../catalogue/made';
import { type Endpoints, forUser, invalid, page } from '../endpoint';
import { draftEndpoints } from './drafts';
import { keepCharacter, keepStory, newId } from './keep';
import { ownCharacterRecord } from './madeRecords';
import { pictureEndpoints } from './pictureEndpoints';
import { readCharacter, readStory } from './readForms';
import { studyPicture } from './studyPicture';

function own<Item extends MadeCharacter | MadeStory>(
  items: Map<string, Item>,
  id: string,
  user: ServiceUser,
) {
  const item = items.get(id);
  if (item?.creator !== user.id) throw invalid('You are not the creator');
  return item;
}

/** Empty for a picture that can't be read here. */
const colorOf = (image: string) =>
  studyPicture(image).then(
    ({ color }) => color,
    () => '',
  );

const outcome = ({ made }: MadeCharacter | MadeStory) => ({
  is_banned: made.verdict.review_stage === 'failed',
});

export const createEndpoints: Endpoints = {
  ...draftEndpoints,
  ...pictureEndpoints,
  '/character/create': forUser(async ({ body, user }) => {
    const fields = readCharacter(body, user);
    const character = keepCharacter(user, fields, await colorOf(fields.image));
    return { character_id: character.id, ...outcome(character) };
  }),
  '/character/update': forUser(async ({ body, user }) => {
    const { id, made } = own(madeCharacters, body.character_id, user);
    const fields = readCharacter(body, user);
    if (fields.character_type !== made.fields.character_type) throw invalid('The type cannot change');
    if (fields.content_type < made.fields.content_type) throw invalid('An HTML character stays one');
    const color = await colorOf(fields.image);
    if (fields.content_type === made.fields.content_type)
      return outcome(keepCharacter(user, fields, color, id));
    // A chat in plain text can't go on in HTML: the character starts anew, under another id.
    const character = keepCharacter(user, fields, color, newId());
    madeCharacters.delete(id);
    return { new_character_id: character.id, ...outcome(character) };
  }),
  '/character/delete': forUser(({ body, user }) => {
    madeCharacters.delete(own(madeCharacters, body.character_id, user).id);
    return { character_id: body.character_id };
  }),
  '/character/rich_content/get': forUser(({ body, user }) => {
    const { fields } = own(madeCharacters, body.character_id, user).made;
    const {
      tagline = '',
      greeting_rich_text = '',
      optimization_code = '',
      output_format_config = '',
    } = fields;
    return { tagline, greeting_rich_text, optimization_code, output_format_config };
  }),
  '/character/list/self': forUser(({ body: { review_stage = 'all', ...body }, user, origin }) => {
    const found = madeBy(user.id, madeCharacters).filter((character) =>
      ['all', reviewOf(character).review_stage].includes(review_stage),
    );
    return { characters: page(found, body.page, body.size).map((one) => ownCharacterRecord(one, origin)) };
  }),
  '/story/create': forUser(async ({ body, user }) => {
    const fields = readStory(body, user);
    const story = keepStory(user, fields, await colorOf(fields.image));
    return { story_id: story.id, ...outcome(story) };
  }),
  '/story/update': forUser(async ({ body, user }) => {
    const { id } = own(madeStories, body.story_id, user);
    const fields = readStory(body, user);
    return outcome(keepStory(user, fields, await colorOf(fields.image), id));
  }),
  '/story/delete': forUser(({ body, user }) => {
    madeStories.delete(own(madeStories, body.story_id, user).id);
    return { story_id: body.story_id };
  }),
};

import type { CharacterDraft, StoryBody } from '#/create/types';
import type { ServiceUser } from '../accounts/users';
import { findCharacter } from '../catalogue/catalogue';
import { isListed, maySee } from '../catalogue/made';
import { tags } from '../catalogue/tags';
import { type Call, invalid, Refusal } from '../endpoint';
import { findFile } from '../uploads/uploads';

/** The bodies of the two forms, checked field by field. */

const MOST_TAGS = 10;
const LARGEST_CAST = 20;
const LONGEST_BACKGROUND = 1_000_000;
const BACKGROUND_TOO_LONG = 12;
const CAST_IS_NOT_OWN = 13;

function readerOf(body: Call['body'], user: ServiceUser) {
  function text(field: string, longest: number, shortest = 0): string {
    const value = body[field] ?? '';
    if (typeof value !== 'string' || value.length < shortest) throw invalid(`Missing ${field}`);
    if (value.length > longest) throw invalid(`${field} is too long`);
    return value;
  }
  function oneOf<Value>(field: string, values: readonly Value[]): Value {
    if (!values.includes(body[field])) throw invalid(`Invalid ${field}`);
    return body[field];
  }
  function ids(field: string, most: number, isKnown: (id: string) => boolean): string[] {
    const value = body[field] ?? [];
    if (!Array.isArray(value) || value.length > most || !value.every(isKnown))
      throw invalid(`Invalid ${field}`);
    return value;
  }
  return {
    text,
    oneOf,
    flag: (field: string) => oneOf(field, [true, false]),
    /** The key of a file that this user has sent or generated. */
    file(field: string, types: RegExp, { isRequired = false } = {}): string {
      const key = text(field, 200, isRequired ? 1 : 0);
      const file = findFile(key);
      if (key && (file?.owner !== user.id || !types.test(file.type))) throw invalid(`No such file: ${field}`);
      return key;
    },
    tags: () => ids('tag_ids', MOST_TAGS, (id) => tags.some((tag) => tag.id === id)),
    cast: (field: string) =>
      ids(field, LARGEST_CAST, (id) => {
        const member = findCharacter(String(id));
        return !!member && maySee(member, user);
      }),
  };
}

const PICTURE = /^image\//;
const MOVING = /^(image|video)\//;
const TEXT = /^text\//;

function requirePublicCast(cast: string[], user: ServiceUser): void {
  const members = cast.map((id) => findCharacter(id)!);
  if (members.some(({ creator }) => creator !== user.id)) {
    throw new Refusal(CAST_IS_NOT_OWN, "A story with another user's character can only be private");
  }
  if (!members.every(isListed)) throw invalid('Contains private characters');
}

export function readCharacter(body: Call['body'], user: ServiceUser): CharacterDraft {
  const { text, oneOf, flag, file, ...lists } = readerOf(body, user);
  const content_type = oneOf('content_type', [1, 2]);
  const character_type = oneOf('character_type', content_type === 2 ? [1] : [1, 2]);
  const example = body.dialog_style?.[0]?.message ?? '';
  if (typeof example !== 'string' || example.length > 20_000) throw invalid('Invalid dialog_style');
  const fields: CharacterDraft = {
    nickname: text('nickname', 50, 1),
    gender: oneOf('gender', ['male', 'female', 'other'] as const),
    pc_image: '',
    image: file('image', PICTURE, { isRequired: true }),
    face: file('face', PICTURE),
    background: text('background', LONGEST_BACKGROUND),
    dialog_style: example ? [{ role: 'all', message: example }] : [],
    is_public: flag('is_public'),
    tag_ids: lists.tags(),
    nsfw: flag('nsfw'),
    conversation_style: Number(body.conversation_style) || 0,
    scenario: '',
    show_background: flag('show_background'),
    animated_image: file('animated_image', MOVING),
    greeting_video_key: file('greeting_video_key', /^video\//),
    content_type,
    character_type,
    ...(character_type === 1
      ? { voice_param: body.voice_param }
      : { plot_file_key: file('plot_file_key', TEXT), role_character_ids: lists.cast('role_character_ids') }),
    ...(content_type === 1
      ? { introduction: text('introduction', 100_000, 1), greeting: text('greeting', 20_000, 3) }
      : {
          introduction: '',
          greeting: '',
          tagline: text('tagline', 100_000, 1),
          greeting_rich_text: text('greeting_rich_text', 20_000, 3),
          optimization_code: text('optimization_code', 50_000),
          output_format_config: text('output_format_config', Infinity),
        }),
  };
  if (fields.is_public) requirePublicCast(fields.role_character_ids ?? [], user);
  return fields;
}

export function readStory(body: Call['body'], user: ServiceUser): StoryBody {
  const { text, flag, file, ...lists } = readerOf(body, user);
  const character_ids = lists.cast('character_ids');
  const fields: StoryBody = {
    title: text('title', 50, 1),
    summary: text('summary', 1000, 1),
    opening_remarks: text('opening_remarks', 20_000, 1),
    image: file('image', PICTURE, { isRequired: true }),
    animated_image: file('animated_image', MOVING),
    user_role_name: text('user_role_name', 50),
    user_role_profile: text('user_role_profile', 1000),
    user_role_image: file('user_role_image', PICTURE),
    character_ids,
    character_count: character_ids.length,
    tag_ids: lists.tags(),
    nsfw: flag('nsfw'),
    plot_file_key: file('plot_file_key', TEXT),
    face: file('face', PICTURE),
    development_detail: text('development_detail', Infinity),
    show_development_detail: flag('show_development_detail'),
    is_public: flag('is_public'),
  };
  // Bytes stand in for tokens, and the text file counts too.
  const size = Buffer.byteLength(fields.development_detail) + (findFile(fields.plot_file_key)?.size ?? 0);
  if (size > LONGEST_BACKGROUND) throw new Refusal(BACKGROUND_TOO_LONG, 'The background is too long');
  if (fields.is_public) requirePublicCast(character_ids, user);
  return fields;
}

import { findUser, type ServiceUser } from '../accounts/users';
import { greetingVideoOf } from '../chatMedia/greetingVideos';
import { publishedUrl } from '../games/addresses';
import { progressOf, tallyOf, versionOf } from '../games/progress';
import { primaryColor } from '../pictures/drawPicture';
import { findFile, storedUrl } from '../uploads/uploads';
import { greetingVoiceUrl, voiceParamOf } from '../voice/voices';
import { badgesOf, castOf, countersOf, creatorOf, tagsOf } from './catalogue';
import { isPublic, reviewOf } from './made';
import type { Tag } from './tags';
import type { Character, Creator, Game, Story } from './types';

/** The catalogue in the shapes in which the service sends it. `origin` begins the addresses of its pictures. */

export const tagRecord = (tag: Tag, origin: string) => ({
  tag_id: tag.id,
  desc: tag.name,
  alias: tag.name,
  is_new: !!tag.isNew,
  is_event: !!tag.isEvent,
  icon_type: tag.icon ? 'asset' : 'none',
  icon_value: tag.icon ? `${origin}/media/icons/${tag.id}.png?width=120` : '',
  text_color: tag.color ?? '',
  watermark_url: tag.watermark ? `${origin}/media/marks/${tag.watermark}.png` : '',
  show_badge_dot: !!tag.hasDot,
});

export const avatarUrl = (userId: string, origin: string) =>
  storedUrl(findUser(userId)?.record.avatar ?? '', origin) || `${origin}/media/avatars/${userId}.png`;

export const creatorRecord = (creator: Creator, origin: string) => ({
  user_id: creator.id,
  nickname: creator.nickname,
  avatar: avatarUrl(creator.id, origin),
  avatar_url: avatarUrl(creator.id, origin),
  gender: creator.gender,
  is_deleted: !!creator.isDeleted,
  language_code: 'en',
});

const pictures = (id: string, origin: string) => ({
  image_url: `${origin}/media/pictures/${id}.png`,
  face_url: `${origin}/media/faces/${id}.png`,
  animated_image_url: '',
  img_primary_color: primaryColor(id),
});

export function picturesOf({ id, made }: Character | Story, origin: string) {
  if (!made) return pictures(id, origin);
  const { image, face, animated_image } = made.fields;
  return {
    image_url: storedUrl(image, origin),
    face_url: storedUrl(face || image, origin),
    animated_image_url: storedUrl(animated_image, origin),
    img_primary_color: made.color,
  };
}

export function greetingVideoRecord(character: Character, origin: string) {
  const key = character.made?.fields.greeting_video_key;
  if (!key) return greetingVideoOf(character.id, origin);
  // Nothing here can take a picture out of somebody's video.
  const cover_url = picturesOf(character, origin).image_url;
  return { video_key: key, video_url: storedUrl(key, origin), cover_url };
}

export function plotFileRecord({ made }: Character | Story) {
  const key = made?.fields.plot_file_key ?? '';
  const file = findFile(key);
  return file ? { key, name: file.name, content_prefix: file.beginning } : null;
}

export const languageOf = ({ lang = 'en', english }: Character | Story) => ({
  lang,
  is_translated: !!english && lang === 'en',
});

export const characterRecord = (character: Character, origin: string) => ({
  character_id: character.id,
  nickname: character.name,
  gender: character.gender,
  ...picturesOf(character, origin),
  introduction: character.introduction,
  greeting: character.greeting,
  public_background: character.personality,
  character_type: character.cast ? 2 : 1,
  content_type: character.html ? 2 : 1,
  nsfw: !!character.mature,
  is_public: isPublic(character),
  ...languageOf(character),
  creator_id: character.creator,
  tag_ids: tagsOf(character).map((tag) => tag.id),
  tags: tagsOf(character).map((tag) => tagRecord(tag, origin)),
  badges: badgesOf(character),
  voice_param: voiceParamOf(character),
  default_greet_voice_url: greetingVoiceUrl(character, origin),
  min_context_length: 0,
});

export function characterStats(character: Character) {
  const counters = countersOf(character.id);
  return {
    character_id: character.id,
    is_translated: languageOf(character).is_translated,
    total_messages: counters.messages,
    week_messages: counters.weekMessages,
    month_messages: Math.min(counters.messages, Math.round(counters.weekMessages * 4.2)),
    connection_count: counters.chats,
    fans_count: counters.fans,
    like_counts: counters.likes,
  };
}

/** An entry of the character lists. */
export const characterEntry = (character: Character, origin: string) => ({
  character: characterRecord(character, origin),
  stats: characterStats(character),
  creator: creatorRecord(creatorOf(character), origin),
  greeting_video: greetingVideoRecord(character, origin),
});

export const characterDetail = (character: Character, origin: string) => ({
  ...characterEntry(character, origin),
  rich_content: character.html && {
    tagline: character.html.tagline,
    greeting_rich_text: character.html.greeting,
    optimization_code: character.html.css,
  },
  role_characters: castOf(character).map((member) => castRecord(member, origin)),
});

const castRecord = (member: Character, origin: string) => ({
  ...characterRecord(member, origin),
  review_stage: reviewOf(member).review_stage,
});

/** An entry of the story list, and the story of its detail. */
export const storyRecord = (story: Story, origin: string) => ({
  story_id: story.id,
  title: story.title,
  summary: story.summary,
  opening_remarks: story.opening,
  ...picturesOf(story, origin),
  nsfw: !!story.mature,
  is_public: isPublic(story),
  ...languageOf(story),
  creator_id: story.creator,
  creator_nickname: creatorOf(story).nickname,
  total_messages: countersOf(story.id).messages,
  tag_ids: tagsOf(story).map((tag) => tag.id),
  tags: tagsOf(story).map((tag) => tagRecord(tag, origin)),
  min_context_length: story.leastMemory ?? 0,
});

export const gameRecord = (game: Game, origin: string, viewer?: ServiceUser) => ({
  project_id: game.id,
  game_id: game.id,
  name: game.name,
  introduction: game.introduction,
  publish_announcement: game.announcement ?? '',
  published_url: publishedUrl(game, origin),
  publish_version: versionOf(game),
  nsfw: !!game.mature,
  is_public: true,
  version_change:
    !!game.announcement && (!viewer || progressOf(viewer, game).playedVersion !== versionOf(game)),
  assets: { cover: { content_url: pictures(game.id, origin).image_url } },
  creator: creatorRecord(creatorOf(game), origin),
  stats: { play_count: countersOf(game.id).messages + tallyOf(game).plays },
});

export function storyDetail(story: Story, origin: string) {
  const counters = countersOf(story.id);
  return {
    story: storyRecord(story, origin),
    character_list: castOf(story).map((member) => castRecord(member, origin)),
    creator: creatorRecord(creatorOf(story), origin),
    stats: {
      total_messages: counters.messages,
      connection_count: counters.chats,
      fans_count: counters.fans,
      like_counts: counters.likes,
    },
  };
}

/*
 * Gives each record type a sample object whose values show what kind of value a field holds, and
 * uses three of them to read lists that the service claims to have sent. The bigger samples
 * contain the smaller ones by reference, so a change to `character` or `creator` shows wherever
 * they are nested. The readers hand a sample and the list to `listOf` and then drop entries that
 * lack what a screen can't do without. The feed's reader sends each entry's data through one of
 * the other two.
 */
import { entriesOf, isRecord, listOf } from '#/lib/shapes';
import type {
  CharacterDetail,
  CharacterEntry,
  CharacterInfo,
  ChatModel,
  CreatorInfo,
  ForYouEntry,
  GreetingVideo,
  RoleCardInfo,
  StoryDetail,
  StoryInfo,
  SupportedLanguage,
  TagRecord,
} from './types';

/**
 * What the fields of the types in `types.ts` hold, for `fitting`. Cards come by many calls, and the next start begins
 * with some of them: one that isn't what its type says must not take the feed down.
 */
export const tagRecord: Required<TagRecord> = {
  tag_id: '',
  desc: '',
  alias: '',
  is_new: false,
  is_event: false,
  icon_type: 'none',
  icon_value: '',
  text_color: '',
  watermark_url: '',
  show_badge_dot: false,
  sort_order: 0,
};

/** What characters and stories have in common. */
const work = {
  nsfw: false,
  is_public: false,
  is_translated: false,
  lang: '',
  image_url: '',
  face_url: '',
  animated_image_url: '',
  img_primary_color: '',
  min_context_length: 0,
  tag_ids: [''],
  tags: [tagRecord],
  creator_id: '',
};

/**
 * `Required` makes the compiler ask for a sample of each optional field too, so a field added to
 * the type can't be forgotten here.
 */
export const character: Required<CharacterInfo> = {
  ...work,
  character_id: '',
  story_id: '',
  nickname: '',
  gender: 'other',
  greeting: '',
  introduction: '',
  public_background: '',
  default_greet_voice_url: '',
  voice_param: { voice_id: '', speed: 0, pitch: 0, voices: [''], weights: [0] },
  content_type: 0,
  character_type: 0,
  badges: [],
};

export const story: Required<StoryInfo> = {
  ...work,
  story_id: '',
  title: '',
  summary: '',
  opening_remarks: '',
  creator_nickname: '',
  total_messages: 0,
};

export const creator: Required<CreatorInfo> = {
  user_id: '',
  nickname: '',
  avatar_url: '',
  is_deleted: false,
};
const video: Required<GreetingVideo> = { video_url: '', cover_url: '', video_key: '' };

export const characterEntry: Required<CharacterEntry> = {
  character,
  creator,
  stats: { total_messages: 0, connection_count: 0, fans_count: 0, like_counts: 0 },
  greeting_video: video,
};

/**
 * `Required` reaches only the top level: a new optional field inside `rich_content` or `plot_file`
 * must be added here by hand.
 */
export const characterDetail: Required<CharacterDetail> = {
  ...characterEntry,
  rich_content: { tagline: '', greeting_rich_text: '', optimization_code: '' },
  role_characters: [character],
  plot_file: { key: '', name: '', content_prefix: '' },
};

/**
 * `character` is taken out of the type, so this sample makes no statement about it.
 */
export const storyDetail: Required<Omit<StoryDetail, 'character'>> = {
  story,
  character_list: [character],
  creator,
  stats: characterEntry.stats,
};

export const chatModel: Required<ChatModel> = {
  text_model_id: '',
  name: '',
  description: '',
  badge: '',
  view_level: 0,
  cost_gem_amount: 0,
  min_cost_gem_amount: 0,
  max_position_embeddings: 0,
  temperature_range: [0, 0],
  temperature: 0,
};

export const supportedLanguage: Required<SupportedLanguage> = { language_code: '', display: '' };

export const roleCard: Required<RoleCardInfo> = {
  profile_card_id: '',
  nickname: '',
  gender: '',
  age: 0,
  user_like: '',
  user_dislike: '',
  describe: '',
  label: '',
  role_pic: '',
  role_pic_url: '',
  make_default: false,
  need_update: false,
  dialog_style: [],
  update_profile_card: false,
};

type Claimed<T> = readonly T[] | null | undefined;

export const toCharacterEntries = (list: Claimed<CharacterEntry>): CharacterEntry[] =>
  entriesOf(listOf(characterEntry, list), (entry) => isRecord(entry.character));

export const toStories = (list: Claimed<StoryInfo>): StoryInfo[] =>
  entriesOf(listOf(story, list), (entry) => !!entry.story_id);

/**
 * The cast is needed because the type demands `type` and `data`, whose shape differs by entry;
 * `toForYouEntries` looks at both itself.
 */
const recommendation = { request_id: '', exp_id: '' } as ForYouEntry;

export const toForYouEntries = (list: Claimed<ForYouEntry>): ForYouEntry[] =>
  listOf(recommendation, list).flatMap<ForYouEntry>((entry) => {
    // A list of one comes back with one entry or none, so an entry with unusable data vanishes
    // from the feed instead of staying half filled.
    if (entry.type === 'character')
      return toCharacterEntries([entry.data]).map((data) => ({ ...entry, data }));
    // An entry of any other type is left out.
    return entry.type === 'story' ? toStories([entry.data]).map((data) => ({ ...entry, data })) : [];
  });

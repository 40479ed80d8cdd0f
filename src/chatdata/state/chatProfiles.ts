import { CharacterType, isMulti } from '#/net/characterKinds';
import type { CharacterDetail, CharacterEntry, CharacterInfo, GreetingVideo, StoryInfo } from '#/net/types';
import type { ChatProfile } from './getChatPreloadCache';

/** What a chat needs to know of a character, from a card of it or from the service's whole record. */
export const profileOfCharacter = ({
  character,
  greeting_video,
}: {
  character: Partial<CharacterInfo>;
  greeting_video?: GreetingVideo | null;
}): Partial<ChatProfile> => ({
  isStory: false,
  characterId: character.character_id,
  characterType: character.character_type ?? CharacterType.Single,
  nickname: character.nickname,
  gender: character.gender,
  imageUrl: character.image_url,
  faceUrl: character.face_url,
  imgPrimaryColor: character.img_primary_color || 'black',
  nsfw: character.nsfw,
  is_public: character.is_public,
  greeting: character.greeting,
  introduction: character.introduction,
  is_translated: character.is_translated,
  lang: character.lang,
  public_background: character.public_background,
  min_context_length: character.min_context_length,
  tagIDs: character.tag_ids,
  defaultGreetVoiceUrl: character.default_greet_voice_url,
  voiceParam: character.voice_param,
  contentType: character.content_type,
  greetingVideo: greeting_video,
});

/** The character's texts in HTML, where it has them. */
export const richTextsOf = ({ character, rich_content }: CharacterDetail) => ({
  introduction: rich_content?.tagline || character.introduction || '',
  greeting: rich_content?.greeting_rich_text || character.greeting || '',
  globalCss: rich_content?.optimization_code ?? '',
});

/** What a profile shows beside the character itself. */
export const publicDataOf = ({ character, creator, stats }: CharacterEntry) => ({
  gender: character.gender,
  voiceParam: character.voice_param,
  badges: character.badges,
  creatorId: character.creator_id,
  creatorAvatar: creator?.avatar_url,
  creatorIsDeleted: creator?.is_deleted,
  creatorName: creator?.nickname,
  totalMessages: stats?.total_messages,
  connectionCount: stats?.connection_count,
  likeCounts: stats?.like_counts,
  fansCount: stats?.fans_count,
});

/** With neither a story nor several characters in one. */
export const isSingleChat = ({
  isStory,
  characterType,
}: Pick<ChatProfile, 'isStory' | 'characterType'>): boolean => !isStory && !isMulti(characterType);

export const profileOfStory = (story: StoryInfo): Partial<ChatProfile> => ({
  isStory: true,
  characterId: story.story_id,
  nickname: story.title,
  imageUrl: story.image_url,
  faceUrl: story.face_url,
  imgPrimaryColor: story.img_primary_color || 'black',
  nsfw: story.nsfw,
  is_public: story.is_public,
  greeting: story.opening_remarks,
  introduction: story.summary,
  is_translated: story.is_translated,
  lang: story.lang,
  min_context_length: story.min_context_length,
  tagIDs: story.tag_ids,
});

import type { CharacterEntry } from '#/net/types';

/** What a card draws from. Plain data: the next-item cache keeps one as JSON. */
export interface FeedMedia {
  /** The character's. */
  id: string;
  /** The card's main media, also where that is a picture. */
  video_url: string;
  media_type: 'video' | 'image';
  media_source_type: 'showcase' | 'animated_image' | 'static_image';
  thumbnail_url: string;
  tagline: string;
  greeting: string;
  is_translated?: boolean;
  character_nickname: string;
  character_avatar: string;
  /** Of the creator. */
  user_id?: string;
  user_nickname?: string;
  /** For the chat that the card leads to. */
  preloadSource: CharacterEntry;
}

export function toFeedMediaItem(item: CharacterEntry): FeedMedia {
  const { character, creator, greeting_video } = item;
  const video = greeting_video?.video_url;
  const pictureKind = character.animated_image_url ? 'animated_image' : 'static_image';
  return {
    id: character.character_id ?? '',
    video_url: video || character.animated_image_url || character.image_url,
    media_type: video ? 'video' : 'image',
    media_source_type: video ? 'showcase' : pictureKind,
    thumbnail_url: greeting_video?.cover_url || character.image_url,
    tagline: character.introduction || '',
    greeting: character.greeting || '',
    is_translated: character.is_translated,
    character_nickname: character.nickname || '',
    character_avatar: character.face_url || character.image_url,
    user_id: creator?.user_id || character.creator_id,
    user_nickname: creator?.nickname,
    preloadSource: item,
  };
}

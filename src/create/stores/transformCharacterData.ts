import type { OwnCharacter } from '#/create/types';
import { CharacterType, ContentType, isMulti } from '#/net/characterKinds';
import { draftedCreateFields as defaults } from './characterFields';

/** A stored character in the form's own names. */
export function transformCharacterData(record: OwnCharacter) {
  const voiceId = record.voice_param?.voice_id ?? '';
  return {
    name: record.nickname,
    characterType: isMulti(record.character_type) ? CharacterType.Multi : CharacterType.Single,
    gender: record.gender,
    tagline: record.introduction ?? '',
    greeting: record.greeting ?? '',
    rating: record.nsfw ?? false,
    tags: record.tag_ids ?? [],
    personality: record.background ?? '',
    conversationStyle: record.conversation_style ?? 0,
    exampleDialogues: record.dialog_style?.find(({ role }) => role === 'all')?.message ?? '',
    voiceSpeed: record.voice_param?.speed ?? defaults.voiceSpeed,
    voicePitch: record.voice_param?.pitch ?? defaults.voicePitch,
    voices: voiceId ? [{ id: voiceId, weight: 100 }] : [],
    voiceId,
    isPublic: String(!!record.is_public),
    image: record.image_url,
    imageKey: record.image ?? '',
    face: record.face_url,
    faceKey: record.face ?? '',
    showPersonality: record.show_background ?? false,
    gifImageKey: record.animated_image ?? '',
    gifImage: record.animated_image_url ?? '',
    greetingVideoKey: record.greeting_video?.video_key ?? '',
    greetingVideoUrl: record.greeting_video?.video_url ?? '',
    contentType: record.content_type || ContentType.Text,
  };
}

import type { CreateState } from '#/create/stores/useCreateStore';
import type { CharacterDraft } from '#/create/types';
import { isMulti } from '#/net/characterKinds';
import type { Gender } from '#/net/types';
import { isHtml } from './formRules';

/** The form as the service takes it. */
export function toCharacterDraft(form: CreateState, gender: Gender): CharacterDraft {
  const voice = {
    voice_id: form.voiceId,
    speed: form.voiceSpeed,
    pitch: form.voicePitch,
    voices: form.voices.map(({ id }) => id),
    weights: form.voices.map(({ weight }) => weight),
  };
  return {
    nickname: form.name,
    gender,
    pc_image: '',
    image: form.imageKey,
    face: form.faceKey,
    background: form.personality,
    dialog_style: form.exampleDialogues ? [{ role: 'all', message: form.exampleDialogues }] : [],
    is_public: form.isPublic === 'true',
    tag_ids: form.tags,
    voice_param: isMulti(form.character_type) ? undefined : voice,
    nsfw: form.rating,
    conversation_style: form.conversationStyle,
    scenario: '',
    show_background: form.showPersonality,
    animated_image: form.gifImageKey,
    greeting_video_key: form.greetingVideoKey,
    content_type: form.contentType,
    plot_file_key: isMulti(form.character_type) ? form.plot_file_key : undefined,
    character_type: form.character_type,
    role_character_ids: isMulti(form.character_type) ? form.character_ids : undefined,
    ...(isHtml(form)
      ? {
          introduction: '',
          greeting: '',
          tagline: form.tagline,
          greeting_rich_text: form.greeting,
          optimization_code: form.optimizationCode || undefined,
          output_format_config: form.outputFormatConfig || undefined,
        }
      : { introduction: form.tagline, greeting: form.greeting }),
  };
}

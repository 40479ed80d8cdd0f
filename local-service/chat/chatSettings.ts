import { perUser, type ServiceUser } from '../accounts/users';
import { DEFAULT_MODEL_ID, models } from '../models';
import type { Manner } from './styles';

const K = 1024;

/** A memory length belongs to all characters or to one. */
export const FOR_ALL = 0;
export const FOR_ONE = 1;

interface ChatSetting {
  text_model_id: string;
  temperature: number;
  context_length_mode: number;
  character_context_length: number;
  message_length: number;
  auto_msg_length: boolean;
  conversation_style: number;
}

export const settingsOf = perUser(() => ({
  /** Tokens, for every character without a length of its own. */
  contextLength: 16 * K,
  characters: new Map<string, ChatSetting>(),
  stories: new Map<string, { text_model_id: string; temperature: number; context_length: number }>(),
  media: { auto_gen_image: false, auto_gen_video: false, auto_gen_audio: false },
}));

export const mediaSwitchesOf = (user: ServiceUser) => settingsOf(user).media;

export const firstCharacterSetting: ChatSetting = {
  text_model_id: DEFAULT_MODEL_ID,
  temperature: 0.9,
  context_length_mode: FOR_ALL,
  character_context_length: 0,
  message_length: 300,
  auto_msg_length: true,
  conversation_style: 1,
};

export const firstStorySetting = {
  text_model_id: DEFAULT_MODEL_ID,
  temperature: 0.9,
  context_length: 32 * K,
};

/** The model that answers in a chat. */
export function modelOf(user: ServiceUser, id: string, isStory: boolean) {
  const { characters, stories } = settingsOf(user);
  const { text_model_id } = (isStory ? stories.get(id) : characters.get(id)) ?? firstCharacterSetting;
  return models.find((model) => model.text_model_id === text_model_id)!;
}

/** In tokens. */
export function memoryLimitOf(user: ServiceUser, id: string, isStory: boolean): number {
  const { characters, stories, contextLength } = settingsOf(user);
  if (isStory) return (stories.get(id) ?? firstStorySetting).context_length;
  const setting = characters.get(id);
  return setting?.context_length_mode === FOR_ONE ? setting.character_context_length : contextLength;
}

export function mannerOf(user: ServiceUser, id: string): Manner {
  const setting = settingsOf(user).characters.get(id) ?? firstCharacterSetting;
  return {
    styleId: setting.conversation_style,
    mostWords: setting.auto_msg_length ? Infinity : setting.message_length,
  };
}

/*
 * Keeps each user's choices for chats: model, temperature, memory length, manner of reply and
 * media switches. Saves pass through readers that throw on bad values before anything is stored.
 * The exported functions give other code the values in force, falling back on first settings for a
 * chat that was never saved. Everything sits in one record per user, with a map for characters,
 * another for stories, and one memory length that characters share.
 */
import { perUser, type ServiceUser } from '../accounts/users';
import { conversationStyles, type Manner } from '../chat/styles';
import { codes, type Endpoints, forAnyone, forUser, page, Refusal } from '../endpoint';
import { gemsOf } from '../gems';
import { DEFAULT_MODEL_ID, models } from '../models';
import { invalid, knownCharacter, knownStory } from './catalogue';

const K = 1024;

/** A memory length belongs to all characters or to one. */
const FOR_ALL = 0;
const FOR_ONE = 1;

/**
 * These names are keys of the request body, of the stored media switches and of LEAST_GEMS, so a
 * new one needs an entry in the latter two.
 */
const MEDIA_SWITCHES = ['auto_gen_image', 'auto_gen_video', 'auto_gen_audio'] as const;

/** What somebody must have to turn a switch on. */
const LEAST_GEMS = { auto_gen_image: 30, auto_gen_video: 100, auto_gen_audio: 1 };

/**
 * That is 4 * 1024 = 4096 tokens, and 4096 itself is accepted.
 */
const LEAST_MEMORY = 4 * K;
const REPLY_WORDS = { min_len: 50, max_len: 800 };

/**
 * Two fields depend on others: character_context_length counts only while the mode is FOR_ONE, and
 * message_length only while auto_msg_length is off. Both are kept meanwhile.
 */
interface ChatSetting {
  text_model_id: string;
  temperature: number;
  context_length_mode: number;
  character_context_length: number;
  message_length: number;
  auto_msg_length: boolean;
  conversation_style: number;
}

const settingsOf = perUser(() => ({
  /** Tokens, for every character without a length of its own. */
  contextLength: 16 * K,
  characters: new Map<string, ChatSetting>(),
  stories: new Map<string, { text_model_id: string; temperature: number; context_length: number }>(),
  media: { auto_gen_image: false, auto_gen_video: false, auto_gen_audio: false },
}));

/**
 * Gives out the stored object itself, so a caller that changes it changes the user's settings.
 */
export const mediaSwitchesOf = (user: ServiceUser) => settingsOf(user).media;

/**
 * Shared by all users as the fallback, so it may be read or spread but must not be written to.
 */
const firstCharacterSetting: ChatSetting = {
  text_model_id: DEFAULT_MODEL_ID,
  temperature: 0.9,
  context_length_mode: FOR_ALL,
  character_context_length: 0,
  message_length: 300,
  auto_msg_length: true,
  conversation_style: 1,
};

const firstStorySetting = { text_model_id: DEFAULT_MODEL_ID, temperature: 0.9, context_length: 32 * K };

/** The model that answers in a chat. */
export function modelOf(user: ServiceUser, id: string, isStory: boolean) {
  const { characters, stories } = settingsOf(user);
  // An unsaved story falls back on the character setting too, which does no harm as both first
  // settings name the same model.
  const { text_model_id } = (isStory ? stories.get(id) : characters.get(id)) ?? firstCharacterSetting;
  // The lookup counts on a match: saves store only ids found in models, and DEFAULT_MODEL_ID has
  // to stay in that list.
  return models.find((model) => model.text_model_id === text_model_id)!;
}

/** In tokens. */
export function memoryLimitOf(user: ServiceUser, id: string, isStory: boolean): number {
  const { characters, stories, contextLength } = settingsOf(user);
  if (isStory) return (stories.get(id) ?? firstStorySetting).context_length;
  // With 16384 shared and one character saved with 8192 of its own, that character gets 8192 and
  // the others 16384. Once it is back on FOR_ALL, its own length is ignored.
  const setting = characters.get(id);
  return setting?.context_length_mode === FOR_ONE ? setting.character_context_length : contextLength;
}

/**
 * Infinity means no limit while the length is automatic.
 */
export function mannerOf(user: ServiceUser, id: string): Manner {
  const setting = settingsOf(user).characters.get(id) ?? firstCharacterSetting;
  return {
    styleId: setting.conversation_style,
    mostWords: setting.auto_msg_length ? Infinity : setting.message_length,
  };
}

function readManner({ message_length, conversation_style, auto_msg_length }: Record<string, unknown>) {
  // Compared without conversion, so an id sent as a string finds no style.
  const style = conversationStyles.find(({ id }) => id === conversation_style);
  if (!style) throw invalid('Conversation style does not exist');
  const words = Number(message_length);
  // Written as a negation so that NaN, which fails both comparisons, is refused as well. The
  // bounds 50 and 800 are accepted.
  if (!(words >= REPLY_WORDS.min_len && words <= REPLY_WORDS.max_len))
    throw invalid('Invalid message length');
  return { conversation_style: style.id, message_length: words, auto_msg_length: Boolean(auto_msg_length) };
}

/** What both kinds of chat save. */
function readModelChoice(body: Record<string, unknown>) {
  const model = models.find(({ text_model_id }) => text_model_id === body.text_model_id);
  const { temperature, context_length } = body;
  if (!model) throw invalid('Model does not exist');
  // One outside the model's range will do: a change of model sends the old one along.
  if (typeof temperature !== 'number') throw invalid('Invalid temperature');
  // A numeric string such as "8192" is refused, not converted.
  if (typeof context_length !== 'number' || context_length < LEAST_MEMORY)
    throw invalid('Invalid context length');
  return { text_model_id: model.text_model_id, temperature, context_length };
}

export const chatSettingEndpoints: Endpoints = {
  '/chat_model/get_default_id': forAnyone(() => DEFAULT_MODEL_ID),
  '/chat_model/list': forAnyone(({ body }) => page(models, body.page, body.size)),
  '/character/get_conversation_style': forAnyone(() =>
    conversationStyles.map(({ id, name, intro }) => ({ id, name, intro })),
  ),

  '/chat_setting/get': forUser(({ body, user }) => {
    const { id } = knownCharacter(body.character_id);
    const { characters, contextLength } = settingsOf(user);
    return {
      ...(characters.get(id) ?? firstCharacterSetting),
      context_length: contextLength,
      chat_models: models,
      old_user: false,
      reply_length_benefits: REPLY_WORDS,
    };
  }),
  '/chat_setting/save': forUser(({ body, user }) => {
    const { id } = knownCharacter(body.character_id);
    // Both readers may throw, so they run before the first write; a bad manner leaves the model
    // choice unsaved too.
    const { context_length, ...choice } = readModelChoice(body);
    const manner = readManner(body);
    const settings = settingsOf(user);
    const before = settings.characters.get(id) ?? firstCharacterSetting;
    const forOne = body.context_length_mode === FOR_ONE;
    // Saving 32768 for all from one character's settings changes the length of every character
    // without its own. That character's former own length is carried over from before, not lost.
    if (!forOne) settings.contextLength = context_length;
    settings.characters.set(id, {
      ...choice,
      context_length_mode: forOne ? FOR_ONE : FOR_ALL,
      character_context_length: forOne ? context_length : before.character_context_length,
      ...manner,
    });
    return null;
  }),

  '/chat_setting/story/get': forUser(({ body, user }) => {
    const { id } = knownStory(body.story_id);
    return { ...(settingsOf(user).stories.get(id) ?? firstStorySetting), chat_models: models };
  }),
  '/chat_setting/story/save': forUser(({ body, user }) => {
    settingsOf(user).stories.set(knownStory(body.story_id).id, readModelChoice(body));
    return null;
  }),

  '/media_setting/get': forUser(({ user }) => settingsOf(user).media),
  '/media_setting/save': forUser(({ body, user }) => {
    const { media } = settingsOf(user);
    const { red, blue } = gemsOf(user);
    // Only switches being turned on are checked, against red and blue gems together: 20 red and 15
    // blue are enough for auto_gen_image at 30, but not for auto_gen_video at 100. One failure
    // refuses the whole save before any switch has changed. The gems are compared here, not spent.
    if (MEDIA_SWITCHES.some((name) => body[name] === true && red + blue < LEAST_GEMS[name])) {
      throw new Refusal(codes.notEnoughGems, 'Not enough gems');
    }
    // A switch that is missing from the body, or not sent as a boolean, stays as it was.
    for (const name of MEDIA_SWITCHES) {
      if (typeof body[name] === 'boolean') media[name] = body[name];
    }
    return null;
  }),
};

import { knownCharacter, knownStory } from '../catalogue/catalogue';
import { codes, type Endpoints, forAnyone, forUser, invalid, page, Refusal } from '../endpoint';
import { gemsOf } from '../gems';
import { DEFAULT_MODEL_ID, models } from '../models';
import { FOR_ALL, FOR_ONE, firstCharacterSetting, firstStorySetting, settingsOf } from './chatSettings';
import { conversationStyles } from './styles';

const MEDIA_SWITCHES = ['auto_gen_image', 'auto_gen_video', 'auto_gen_audio'] as const;

/** What somebody must have to turn a switch on. */
const LEAST_GEMS = { auto_gen_image: 30, auto_gen_video: 100, auto_gen_audio: 1 };

const LEAST_MEMORY = 4 * 1024;
const REPLY_WORDS = { min_len: 50, max_len: 800 };

function readManner({ message_length, conversation_style, auto_msg_length }: Record<string, unknown>) {
  const style = conversationStyles.find(({ id }) => id === conversation_style);
  if (!style) throw invalid('Conversation style does not exist');
  const words = Number(message_length);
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
    const { context_length, ...choice } = readModelChoice(body);
    const manner = readManner(body);
    const settings = settingsOf(user);
    const before = settings.characters.get(id) ?? firstCharacterSetting;
    const forOne = body.context_length_mode === FOR_ONE;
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
    if (MEDIA_SWITCHES.some((name) => body[name] === true && red + blue < LEAST_GEMS[name])) {
      throw new Refusal(codes.notEnoughGems, 'Not enough gems');
    }
    for (const name of MEDIA_SWITCHES) {
      if (typeof body[name] === 'boolean') media[name] = body[name];
    }
    return null;
  }),
};

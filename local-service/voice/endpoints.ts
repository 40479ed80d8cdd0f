import { chatOf } from '../chat/chats';
import { pay } from '../chat/pay';
import { type Endpoints, forAnyone, forUser, invalid, page, pause } from '../endpoint';
import { refundGems } from '../gems';
import { valuesOf } from '../server/parseBody';
import { settings } from '../settings';
import { storedUrl } from '../uploads/uploads';
import { recognise } from './recognition';
import { clipOf, speak } from './speech';
import { knownVoice, soundOf, voices } from './voices';

const LETTERS_PER_GEM = 50;
const MOST_LETTERS = 5000;
const LISTENING_MS = 900;

const sampleOf = (name: string) => `Hello, this is ${name}. It is good to hear from you.`;

function textIn({ text }: { text?: unknown }): string {
  if (typeof text !== 'string' || !text.trim() || text.length > MOST_LETTERS) throw invalid('Invalid text');
  return text;
}

export const voiceEndpoints: Endpoints = {
  '/voice/list': forUser(({ body, origin }) => {
    const term = String(body.search_term ?? '').toLowerCase();
    const found = voices.filter(
      ({ id, gender, name, description }) =>
        id === (body.voice_id ?? id) &&
        gender === (body.gender || gender) &&
        `${name} ${description}`.toLowerCase().includes(term),
    );
    return {
      list: page(found, body.page, body.size).map(({ id, name, description, sound }) => ({
        voice_id: id,
        name,
        description,
        sample_url: storedUrl(clipOf(sampleOf(name), sound), origin),
        is_cloned: false,
      })),
    };
  }),

  '/voice/preview': forUser(async ({ body, origin }) => {
    const { key } = await speak(sampleOf(knownVoice(body.voice_id).name), soundOf(body));
    return { audio_url: storedUrl(key, origin) };
  }),

  '/character/speak': forAnyone(async ({ body, origin }) =>
    storedUrl((await speak(textIn(body), soundOf(body))).key, origin),
  ),

  '/voice/character_speak': forUser(async ({ body, user, origin }) => {
    const [text, sound] = [textIn(body), soundOf(body)];
    const bill = pay(chatOf(user, body.character_id), Math.ceil(text.length / LETTERS_PER_GEM), 'audio');
    try {
      return { audio_url: storedUrl((await speak(text, sound)).key, origin) };
    } catch (error) {
      refundGems(user, bill);
      throw error;
    }
  }),

  '/chat/voice_input_asr': forUser(async ({ body, user, origin, signal }) => {
    await pause(LISTENING_MS / settings.pace, signal);
    return recognise(user, valuesOf(body.voice)[0], origin);
  }),
};

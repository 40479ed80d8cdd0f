import { extractTtsText } from '../../src/chat/text/messageText';
import type { VoiceParam } from '../../src/net/types';
import { Voices } from '../../src/voice/presetVoices';
import type { Character } from '../catalogue/types';
import { invalid } from '../endpoint';
import { storedUrl } from '../uploads/uploads';
import { clipOf, type Sound } from './speech';

const MANNERS = ['Warm and calm', 'Clear and friendly', 'Lively', 'Gentle and slow', 'Quick and witty'];
const PACES = [0.95, 1, 1.08, 0.88, 1.15];
const RANGES = ['deep', 'low', 'light', 'bright'];
const MEN = ['rms', 'awb', 'kal16'] as const;

/** Each list goes from the lowest voice to the highest. */
const voicesOf = (gender: 'female' | 'male', list: typeof Voices.Male) =>
  list.map(({ id, name }, place) => ({
    id,
    name,
    gender,
    description: `${MANNERS[place % 5]}, with a ${RANGES[Math.floor(place / 5)]} voice`,
    sound: {
      speaker: gender === 'female' ? 'slt' : MEN[place % MEN.length]!,
      hertz: gender === 'female' ? 150 + place * 5 : 85 + place * 3,
      speed: PACES[place % 5]!,
    } satisfies Sound,
  }));

export const voices = [...voicesOf('female', Voices.Female), ...voicesOf('male', Voices.Male)];

export function knownVoice(id: unknown) {
  const voice = voices.find((one) => one.id === String(id));
  if (!voice) throw invalid('Voice does not exist');
  return voice;
}

const within = (least: number, most: number, value: number) => Math.min(most, Math.max(least, value));

/** A blend has the speaker of its first voice, and the pitch between them all. `pitch` counts semitones. */
export function soundOf({ voice_id, voices: blend, weights, speed, pitch }: VoiceParam): Sound {
  const parts = (!voice_id && Array.isArray(blend) && blend.length ? blend : [voice_id]).map((id, place) => ({
    ...knownVoice(id).sound,
    weight: within(0.01, 100, Number(weights?.[place]) || 1),
  }));
  const whole = parts.reduce((sum, { weight }) => sum + weight, 0);
  const hertz = parts.reduce((sum, part) => sum + (part.hertz * part.weight) / whole, 0);
  return {
    speaker: parts[0]!.speaker,
    hertz: Math.round(hertz * 2 ** (within(-12, 12, Number(pitch) || 0) / 12)),
    speed: parts[0]!.speed * within(0.5, 2, Number(speed) || 1),
  };
}

/** Groups have no voice, and who is neither woman nor man has a blend. */
export function voiceParamOf({ id, gender, cast, made }: Character): VoiceParam | undefined {
  if (made) return made.fields.voice_param;
  if (cast || id.endsWith('06')) return undefined;
  const pick = (list: typeof Voices.Male) => list[(Number(id) * 7 + Math.floor(Number(id) / 100)) % 20]!.id;
  const usual = { speed: 1, pitch: 0 };
  if (gender !== 'other')
    return { ...usual, voice_id: pick(gender === 'male' ? Voices.Male : Voices.Female) };
  return { ...usual, voice_id: '', voices: [pick(Voices.Female), pick(Voices.Male)], weights: [0.6, 0.4] };
}

/** What can be said aloud of something that a character wrote. */
export const spokenPart = (text: string, { name }: Character): string =>
  extractTtsText(text.replaceAll('{{char}}', name).replaceAll('{{user}}', 'you'));

/** A few have recorded their greeting: it is heard for free. */
export function greetingVoiceUrl(character: Character, origin: string): string {
  const voice = !character.made && character.id.endsWith('02') && voiceParamOf(character);
  return voice ? storedUrl(clipOf(spokenPart(character.greeting, character), soundOf(voice)), origin) : '';
}

import { type Endpoints, forUser, type UserCall } from '../endpoint';
import { addControls } from '../server/control';
import { settings } from '../settings';
import { foreignCharacters, foreignStories } from './foreign';

const USUAL_SECONDS = 5;

const foreign = [...foreignCharacters, ...foreignStories];
const originals = foreign.map((entry) => ({ ...entry }));

/** What is written in English has nothing to wait for. */
const untranslated = ({ body }: UserCall) =>
  foreign.find(({ id, lang }) => id === (body.story_id ?? body.character_id) && lang !== 'en');

const start = forUser((call) => {
  const entry = untranslated(call);
  if (entry) {
    const ms = ((entry.translationSeconds ?? USUAL_SECONDS) * 1000) / settings.pace;
    setTimeout(() => Object.assign(entry, entry.english, { lang: 'en' }), ms).unref();
  }
  return { status: 'processing' };
});

const status = forUser((call) => ({ status: untranslated(call) ? 'processing' : 'completed' }));

export const translationEndpoints: Endpoints = {
  '/character/translate': start,
  '/story/translate': start,
  '/character/translation_status': status,
  '/story/translation_status': status,
};

addControls({
  forget_translations: () => {
    for (const [index, entry] of foreign.entries()) Object.assign(entry, originals[index]);
  },
});

import { knownCharacter, listedCharacters } from '../catalogue/catalogue';
import { characterMatches, highestFirst } from '../catalogue/lists';
import { characterEntry, greetingVideoRecord } from '../catalogue/records';
import type { Character } from '../catalogue/types';
import { type Endpoints, forAnyone, pageOf } from '../endpoint';
import { animationUrl } from '../pictures/findAnimation';
import { seededRandom } from '../seededRandom';

let lastSession = 0;
const shares = new Map<string, number>();

function kindOf(character: Character) {
  if (greetingVideoRecord(character, '')) return 'video';
  return animationUrl(character.id, '') || character.made?.fields.animated_image ? 'animated' : 'still';
}

/** Shuffled, and with one card of each kind at the front. */
function deal(characters: Character[], sessionId: string): Character[] {
  const shuffled = highestFirst(characters, seededRandom(sessionId));
  const kinds = shuffled.map(kindOf);
  return [...new Set([...shuffled.filter((_, at) => kinds.indexOf(kinds[at]!) === at), ...shuffled])];
}

export const showcaseEndpoints: Endpoints = {
  '/character_distribution/list': forAnyone(({ body, user, origin }) => {
    const session_id = String(body.session_id || `showcase-${++lastSession}`);
    const found = listedCharacters(user).filter((character) => characterMatches(character, body));
    const list = pageOf(deal(found, session_id), body).map((character) => {
      const entry = characterEntry(character, origin);
      entry.character.animated_image_url ||= animationUrl(character.id, origin);
      return entry;
    });
    return { list, session_id };
  }),

  '/video-service/video/share': forAnyone(({ body }) => {
    const { id } = knownCharacter(body.video_id);
    shares.set(id, (shares.get(id) ?? 0) + 1);
    return { success: true, share_count: shares.get(id) };
  }),
};

import { findCharacter, knownCharacter, listedCharacters } from '../catalogue/catalogue';
import { characterMatches, highestFirst } from '../catalogue/lists';
import { isListed } from '../catalogue/made';
import { characterEntry, greetingVideoRecord, picturesOf } from '../catalogue/records';
import type { Character } from '../catalogue/types';
import { type Endpoints, forAnyone, pageOf } from '../endpoint';
import { animationUrl } from '../pictures/findAnimation';
import { seededRandom } from '../seededRandom';
import { addPages, escapeHtml, plainPage, type Visit } from '../server/pages';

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

/** Where a shared card leads. Its link names a picture too, which anybody may have written: that is not shown. */
function reelPage({ name, origin }: Visit): string | Response {
  const character = findCharacter(name);
  if (!character || !isListed(character)) return new Response('There is no such character.', { status: 404 });
  return plainPage(
    character.name,
    `<p>${escapeHtml(character.introduction)}</p>
<p><a href="/chat/detail?characterId=${character.id}" style="color: #F4A294">Chat in the app</a></p>
<img alt="" src="${escapeHtml(picturesOf(character, origin).image_url)}" style="max-width: 100%; border-radius: 12px">`,
  );
}

addPages({ '/reel/*': reelPage });

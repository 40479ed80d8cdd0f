import { findCharacter, findStory } from '../catalogue/catalogue';
import { seededRandom } from '../seededRandom';
import { drawPicture } from './drawPicture';
import { looks, settings } from './looks';

/** A new picture of a character or a story's cast, and the video of it. The same take is always the same. */
export interface Shot {
  /** Id of the character or story. */
  of: string;
  take: number;
  /** The picture has a polaroid's frame; the video is as long as a reel. */
  form?: 'polaroid' | 'reel';
}

/** Every file has a name of its own, and none holds the word "video": the app goes by both. */
const fileName = ({ of, take, form }: Shot, isMarked: boolean) =>
  [of, take, form, isMarked && 'marked'].filter((part) => part || part === 0).join('_');

export function readFileName(name: string): { shot: Shot; isMarked: boolean } | undefined {
  const [, of, take, form, mark] = /^([\w-]+?)_(\d{1,9})(?:_(polaroid|reel))?(_marked)?$/.exec(name) ?? [];
  return of ? { shot: { of, take: Number(take), form: form as Shot['form'] }, isMarked: !!mark } : undefined;
}

export const pictureAddresses = (shot: Shot, origin: string) => ({
  url: `${origin}/media/shots/${fileName(shot, false)}.png`,
  watermark_url: `${origin}/media/shots/${fileName(shot, true)}.png`,
});

export const videoAddresses = (shot: Shot, origin: string) => ({
  url: `${origin}/media/clips/${fileName(shot, false)}.mp4`,
  watermark_url: `${origin}/media/clips/${fileName(shot, true)}.mp4`,
  cover_url: pictureAddresses(shot, origin).url,
});

/** "WEXLY" in lines, 190 × 36: the service has no fonts. */
const WORD =
  'M0 0 10 36 21 8 32 36 42 0M76 0H56V36H76M56 18H73M88 0 114 36M114 0 88 36M128 0V36H150M158 0 173 19 188 0M173 19V36';

/** Lies in the lower right corner of a drawing of 600 × 1000. */
export const watermark = `<g transform="translate(326 892)"><rect width="250" height="80" rx="40" fill="#000" fill-opacity=".45"/><path transform="translate(31 22)" d="${WORD}" fill="none" stroke="#fff" stroke-width="6" stroke-linecap="round" stroke-linejoin="round"/></g>`;

const polaroidFrame = '<path fill="#f7f1e6" fill-rule="evenodd" d="M0 0H600V1000H0ZM44 48V850H556V48Z"/>';

/** Whoever was never drawn here borrows the look of somebody who was. */
function model(id: string): string {
  if (Object.hasOwn(looks, id) || Object.hasOwn(settings, id)) return id;
  const known = Object.keys(looks);
  return known[Math.floor(seededRandom(id)() * known.length)]!;
}

export function drawShot({ of, take, form }: Shot, isMarked = false): string {
  const cast = model(of) === of ? (findCharacter(of) ?? findStory(of))?.cast : undefined;
  const over = [form === 'polaroid' && polaroidFrame, isMarked && watermark].filter(Boolean).join('');
  return drawPicture(model(of), cast, take).replace(/<\/svg>$/, `${over}</svg>`);
}

import { findCharacter, findStory } from '../catalogue/catalogue';
import { seededRandom } from '../seededRandom';

export interface Picture {
  type: string;
  body: Buffer;
}

/** The picture at an address below "/media/", or nothing when there is none. */
export async function findPicture(path: string, _width: number): Promise<Picture | undefined> {
  const [, kind, id = ''] = /^(\w+)\/([\w-]+)\.\w+$/.exec(path) ?? [];
  const name = findCharacter(id)?.name ?? findStory(id)?.title ?? id;
  const hue = Math.floor(seededRandom(id)() * 360);
  const height = kind === 'pictures' ? 1000 : 600;
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 ${height}">
    <linearGradient id="sky" x2="0" y2="1"><stop stop-color="hsl(${hue} 60% 60%)"/><stop offset="1" stop-color="hsl(${hue + 60} 50% 25%)"/></linearGradient>
    <rect width="600" height="${height}" fill="url(#sky)"/>
    <text x="300" y="340" font-size="200" font-family="sans-serif" fill="#fffc" text-anchor="middle">${name[0]}</text></svg>`;
  return { type: 'image/svg+xml', body: Buffer.from(svg) };
}

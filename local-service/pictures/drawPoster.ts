import { drawEmoji } from './drawEmoji';

interface Poster {
  /** Its two colours. */
  sky: [string, string];
  /** What stands in it. */
  emoji: string;
  /** Where no card writes over it, it must say itself what it is for. */
  words?: string;
}

/** Of the campaigns. */
const posters = new Map<string, Poster>([
  ['lanterns', { sky: ['#27184A', '#B4484A'], emoji: '🏮', words: 'Lantern Nights' }],
  ['letters', { sky: ['#12384A', '#3C7A78'], emoji: '💌' }],
  ['gems', { sky: ['#3B1C52', '#8C3F86'], emoji: '💎' }],
  ['outside', { sky: ['#1B2550', '#4B5BA8'], emoji: '🔭' }],
  ['ball', { sky: ['#12070A', '#8E1B2C'], emoji: '🌙' }],
]);

/** A dot between the letters or digits that the card writes down its middle would read as one of theirs. */
const stars = Array.from({ length: 100 }, (_, index) => ({
  x: (index * 71) % 185,
  y: (index * index * 13) % 310,
  radius: 0.5 + (index % 3) * 0.4,
}))
  .filter(({ x, y }) => y < 50 || Math.abs(x - 92) > 72)
  .map(({ x, y, radius }) => `<circle cx="${x}" cy="${y}" r="${radius}" fill="#fff" opacity=".5"/>`)
  .join('');

export async function drawPoster(id: string): Promise<{ svg: string } | undefined> {
  const poster = posters.get(id);
  if (!poster) return undefined;
  const sign = (await drawEmoji(poster.emoji))?.replace('<svg', '<svg x="60" y="98" width="65" height="65"');
  const words = poster.words
    ? `<text x="92" y="200" text-anchor="middle" font-family="Roboto" font-weight="700" font-size="19" fill="#fff">${poster.words}</text>`
    : '';
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 185 310">
    <linearGradient id="sky" x2="0" y2="1"><stop stop-color="${poster.sky[0]}"/><stop offset="1" stop-color="${poster.sky[1]}"/></linearGradient>
    <radialGradient id="glow"><stop stop-color="#FFE3B0" stop-opacity=".45"/><stop offset="1" stop-color="#FFE3B0" stop-opacity="0"/></radialGradient>
    <rect width="185" height="310" fill="url(#sky)"/>${stars}<circle cx="92" cy="130" r="80" fill="url(#glow)"/>${sign}${words}
  </svg>`;
  return { svg };
}

import { seededRandom } from '../seededRandom';
import { Canvas, mix } from './Canvas';
import { creatures } from './creatures';
import { type Look, looks, settings } from './looks';
import { moods } from './moods';
import { drawPerson } from './person/person';
import { scenes } from './scenes';

/** The square around the head, or the heads, as parts of the picture's width. */
export const faceArea = (cast: string[] = []) =>
  cast.length
    ? { left: 30 / 600, top: 160 / 600, size: 540 / 600 }
    : { left: 80 / 600, top: 110 / 600, size: 440 / 600 };

/** Where the eyes are, and how large the head is. */
interface Place {
  x: number;
  y: number;
  size: number;
}

const ALONE: Place = { x: 300, y: 345, size: 1.3 };

/** From the back to the front. */
const places: Record<number, Place[]> = {
  2: [
    { x: 405, y: 330, size: 0.98 },
    { x: 195, y: 420, size: 1.06 },
  ],
  3: [
    { x: 152, y: 290, size: 0.8 },
    { x: 452, y: 320, size: 0.84 },
    { x: 296, y: 470, size: 0.98 },
  ],
};

const drawFigure = (canvas: Canvas, look: Look) =>
  look.creature ? creatures[look.creature]!(canvas) : drawPerson(canvas, look.person!);

/** Another place and hour for each take: the two lists are walked at different speeds. */
function settingOf(id: string, take: number): Pick<Look, 'scene' | 'mood'> {
  if (!take) return settings[id] ?? looks[id]!;
  const start = Math.floor(seededRandom(id)() * 100);
  const pick = (names: string[], step: number) => names[(start + take * step) % names.length]!;
  return { scene: pick(Object.keys(scenes), 1), mood: pick(Object.keys(moods), 5) };
}

/** The picture of a character, or of the cast that tells a story. Take 0 is the portrait, any other a new one. */
export function drawPicture(id: string, cast: string[] = [], take = 0): string {
  const figures = cast.length ? cast.map((member) => looks[member]!) : [looks[id]!];
  // Every other picture is lit from the left.
  return drawFigures(
    take ? `${id} ${take}` : id,
    settingOf(id, take),
    figures,
    (Number(id) + take) % 2 === 1,
  );
}

/** The same name gives the same drawing. */
export function drawFigures(
  name: string,
  { scene, mood: moodName }: Pick<Look, 'scene' | 'mood'>,
  figures: Look[],
  isMirrored = false,
): string {
  const canvas = new Canvas(name);
  const mood = moods[moodName]!;
  const { back, front = '' } = scenes[scene]!(canvas, mood);
  // The light behind the figures catches their edges, and the air takes some of their colour.
  const lit = canvas.filter(
    `<feFlood flood-color="${mix('#ffffff', mood.sky[1], 0.16)}"/><feBlend mode="multiply" in2="SourceGraphic"/><feComposite operator="in" in2="SourceAlpha" result="figure"/>
     <feOffset in="SourceAlpha" dx="-6" dy="5" result="moved"/><feComposite in="SourceAlpha" in2="moved" operator="out" result="edge"/>
     <feFlood flood-color="${mood.glow}" flood-opacity=".85"/><feComposite operator="in" in2="edge" result="rim"/>
     <feMerge><feMergeNode in="figure"/><feMergeNode in="rim"/></feMerge>`,
  );
  const { random } = canvas;
  const people = figures
    .map((look, i) => {
      const { x, y, size } = places[figures.length]?.[i] ?? ALONE;
      const scale = size * (look.size ?? 1) * (0.95 + random() * 0.12);
      // Hats and horns take their room from below.
      const down = (1 - (look.size ?? 1)) * 260 * size;
      const place = `translate(${x + (random() - 0.5) * 44} ${y + down}) rotate(${(random() - 0.5) * 7}) scale(${scale})`;
      return `<g filter="${lit}"><g transform="${place}">${drawFigure(canvas, look)}</g></g>`;
    })
    .join('');
  const air = canvas.linear([
    [mood.dark, 0],
    [mood.dark, 0],
    [mood.dark, 0.5],
  ]);
  const way = isMirrored ? 'translate(600 0) scale(-1 1)' : '';
  // A little larger than the picture, so that no soft edge shows.
  const behind = `<g filter="${canvas.blur(3.2)}"><g transform="translate(-15 -25) scale(1.05)">${back}</g></g>`;
  return canvas.finish(
    `<g transform="${way}">${behind}${people}<rect width="600" height="1000" fill="${air}"/>${front}</g>`,
    [0, 0, 600, 1000],
  );
}

/** The colour that screens show until the picture has come. */
export const primaryColor = (id: string): string => colorOfMood((settings[id] ?? looks[id]!).mood);

export function colorOfMood(mood: string): string {
  const { sky, dark } = moods[mood]!;
  return mix(sky[1], dark, 0.45);
}

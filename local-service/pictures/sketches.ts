import { seededRandom } from '../seededRandom';
import { drawFigures } from './drawPicture';
import { type Look, looks } from './looks';
import { moods } from './moods';
import { scenes } from './scenes';

/** Portraits after a description: its words choose among what can be drawn, and chance does the rest. */

export interface Style {
  id: number;
  name: string;
  mood?: string;
  /** Steps of a filter over the whole drawing. */
  finish?: string;
}

export const styles: Style[] = [
  { id: 1, name: 'Storybook' },
  { id: 2, name: 'Neon', mood: 'neon' },
  { id: 3, name: 'Golden Hour', mood: 'gold' },
  { id: 4, name: 'Moonlit', mood: 'night' },
  { id: 5, name: 'Ink', finish: '<feColorMatrix type="saturate" values="0"/>' },
  {
    id: 6,
    name: 'Old Photo',
    finish: '<feColorMatrix values=".39 .77 .19 0 0 .35 .69 .17 0 0 .27 .53 .13 0 0 0 0 0 1 0"/>',
  },
  { id: 7, name: 'Frost', mood: 'ice' },
  { id: 8, name: 'Pop', mood: 'rose', finish: '<feColorMatrix type="saturate" values="1.8"/>' },
  { id: 9, name: 'Candlelight', mood: 'candle' },
];

const hairColors: Record<string, string> = {
  black: '#2b1d24',
  brown: '#7a4424',
  red: '#c4622c',
  blond: '#d3a052',
  blonde: '#d3a052',
  silver: '#cfcad0',
  white: '#ebe6e4',
  blue: '#3f6fc4',
  pink: '#e58ab4',
  green: '#4f9a6a',
  purple: '#7d55b8',
};

const wordsOfBuild = {
  soft: /\b(woman|girl|lady|she|her|queen|princess|witch|female)\b/,
  strong: /\b(man|boy|he|his|king|prince|wizard|beard|male)\b/,
};

/** Each take is somebody else. */
export function imagineLook(description: string, take: number, style?: Style): Look {
  const told = description.toLowerCase();
  const words: string[] = told.match(/[a-z]+/g) ?? [];
  const random = seededRandom(`${told} ${take}`);
  const named = (names: string[]) =>
    names.find((name) => words.includes(name)) ?? names[Math.floor(random() * names.length)]!;

  const all = Object.values(looks);
  const build = Object.entries(wordsOfBuild).find(([, pattern]) => pattern.test(told))?.[0];
  const creatures = all.filter(({ creature }) => creature && words.includes(creature));
  const people = all.filter(({ person }) => person && (!build || person.build === build));
  const models = creatures.length > 0 ? creatures : people;
  const model = models[(Math.floor(seededRandom(told)() * models.length) + take) % models.length]!;
  const hairColor = Object.entries(hairColors).find(([name]) => told.includes(`${name} hair`))?.[1];
  return {
    ...model,
    person: model.person && { ...model.person, ...(hairColor && { hairColor }) },
    scene: named(Object.keys(scenes)),
    mood: style?.mood ?? named(Object.keys(moods)),
  };
}

export function drawSketch(name: string, look: Look, style?: Style): string {
  const svg = drawFigures(name, look, [look]);
  if (!style?.finish) return svg;
  return svg
    .replace(
      '</defs>',
      `<filter id="finish" color-interpolation-filters="sRGB">${style.finish}</filter></defs><g filter="url(#finish)">`,
    )
    .replace(/<\/svg>$/, '</g></svg>');
}

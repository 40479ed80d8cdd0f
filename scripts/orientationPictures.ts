/**
 * Draws the three strangers of the first run with the means of the local service's portraits:
 * node_modules/.bin/tsx scripts/orientationPictures.ts
 */
import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { Resvg } from '@resvg/resvg-js';
import { darker, lighter } from '../local-service/pictures/Canvas';
import { drawPicture } from '../local-service/pictures/drawPicture';
import { type Look, looks } from '../local-service/pictures/looks';
import { extras } from '../local-service/pictures/person/extras';

const bothSides = (draw: (side: number) => string) => `${draw(-1)}${draw(1)}`;

/** A masquerade mask: the eyes look out of it, the rest is left to guess. */
extras.mask = (canvas, color, { shift }) => {
  const hole = (side: number) =>
    `M${side * 41 - 27} 4 C${side * 41 - 16} -20 ${side * 41 + 16} -20 ${side * 41 + 27} 4 C${side * 41 + 16} 22 ${side * 41 - 16} 22 ${side * 41 - 27} 4Z`;
  const gold = '#f1c76a';
  return `<g transform="translate(${shift} 2)">
    <path fill-rule="evenodd" d="M0 -22 C-30 -58 -84 -56 -112 -74 C-108 -30 -104 34 -64 42 C-36 46 -20 30 0 26 C20 30 36 46 64 42 C104 34 108 -30 112 -74 C84 -56 30 -58 0 -22Z ${hole(-1)} ${hole(1)}"
      fill="${canvas.linear([lighter(color, 0.22), color, darker(color, 0.35)])}" stroke="${gold}" stroke-width="4.5" stroke-linejoin="round"/>
    ${bothSides((side) => `<path d="${hole(side)}" fill="none" stroke="${gold}" stroke-width="3"/><path d="M${side * 66} -36 C${side * 80} -38 ${side * 92} -46 ${side * 100} -56 M${side * 78} 16 C${side * 90} 4 ${side * 96} -14 ${side * 98} -28" fill="none" stroke="${gold}" stroke-width="2.6" stroke-linecap="round"/>`)}
    <path d="M0 -34 l9 13 l-9 15 l-9 -15Z" fill="${lighter(gold, 0.5)}" stroke="${gold}" stroke-width="2"/></g>`;
};

const strangers: Record<string, Look> = {
  male: {
    scene: 'domes',
    mood: 'night',
    person: {
      skin: '#d9a577',
      eyes: '#58b4e8',
      build: 'strong',
      hair: 'tousled',
      hairColor: '#2f2a3d',
      clothes: 'dinnerJacket',
      colors: ['#1c2350', '#f8f4ec', '#8a2030'],
      wears: { mask: '#1d2a5e' },
      smile: 0.7,
      open: 0.92,
      turn: 0.4,
      tilt: 4,
    },
  },
  female: {
    scene: 'market',
    mood: 'ember',
    person: {
      skin: '#f0c3a0',
      eyes: '#6fc06a',
      build: 'soft',
      hair: 'longWaves',
      hairColor: '#8a2f24',
      clothes: 'gown',
      colors: ['#a02434', '#a02434', '#f1c76a'],
      wears: { earrings: '#f1c76a', mask: '#7a1730' },
      lips: '#b8283c',
      smile: 0.6,
      turn: -0.4,
      tilt: -4,
    },
  },
  other: {
    scene: 'aurora',
    mood: 'violet',
    size: 0.93,
    person: {
      skin: '#b7c4f2',
      eyes: '#ffd36a',
      build: 'soft',
      hair: 'undercut',
      hairColor: '#f2ecff',
      clothes: 'cloak',
      colors: ['#4b2f8c', '#d8ccff', '#f1c76a'],
      wears: { horns: '#5a3f9a', mask: '#3d2478' },
      pointedEars: true,
      smile: 0.5,
      turn: 0.1,
    },
  },
};

Object.assign(looks, strangers);
for (const name of Object.keys(strangers)) {
  const picture = new Resvg(drawPicture(name), { fitTo: { mode: 'width', value: 300 } }).render();
  writeFileSync(join(__dirname, `../src/assets/images/onboarding/orientation-${name}.png`), picture.asPng());
}

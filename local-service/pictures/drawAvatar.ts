import { createAvatar } from '@dicebear/core';
import * as lorelei from '@dicebear/lorelei';
import { seededRandom } from '../seededRandom';
import { Canvas, lighter } from './Canvas';

const colors = ['#f2a65e', '#e87a7a', '#7fb8a4', '#6f9fd8', '#b48ad8', '#e8c45a', '#5fb0b8', '#d88ab0'];

const mouth: lorelei.Options['mouth'] = [
  'happy01',
  'happy02',
  'happy04',
  'happy07',
  'happy11',
  'happy13',
  'happy16',
];

/** A user's picture: a sketch, so that people and characters are told apart at a glance. */
export function drawAvatar(name: string): string {
  const canvas = new Canvas(name);
  const color = colors[Math.floor(seededRandom(name)() * colors.length)]!;
  const sketch = createAvatar(lorelei, { seed: name, beardProbability: 0, mouth }).toString();
  const background = canvas.linear([lighter(color, 0.45), color], [0, 0], [1, 1]);
  const placed = sketch.replace('<svg ', '<svg x="30" y="60" width="540" height="540" ');
  return canvas.finish(`<rect width="600" height="600" fill="${background}"/>${placed}`, [0, 0, 600, 600]);
}

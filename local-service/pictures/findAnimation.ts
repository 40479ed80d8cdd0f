import { renderAsync } from '@resvg/resvg-js';
import { applyPalette, GIFEncoder, quantize } from 'gifenc';
import { seededRandom } from '../seededRandom';
import { settings } from '../settings';
import { drawnBefore } from './drawnBefore';
import { drawPicture } from './drawPicture';
import { plainLike } from './render';

/** The characters whose card in the showcase moves. */
const animated = ['1102', '1104', '1106', '1202', '1402', '1702', '1801'];

const WIDTH = 540;
const FRAMES = 24;
const FRAME_MS = 80;
const SPARKS = 40;
/** The two places of the palette that the picture leaves free. */
const SPARK = 254;
const UNCHANGED = 255;

export const animationUrl = (id: string, origin: string): string =>
  animated.includes(id) ? `${origin}/media/animations/${id}.gif` : '';

/** Sparks rise over the picture, each swelling and fading once in a round. */
async function encode(svg: string): Promise<Buffer> {
  const image = await renderAsync(svg, {
    fitTo: { mode: 'width', value: WIDTH },
    font: { loadSystemFonts: false },
  });
  const { width, height } = image;
  const pixels = new Uint8Array(image.pixels);
  const colors = quantize(pixels, SPARK);
  const still = applyPalette(pixels, colors);
  const palette = Array.from({ length: 256 }, (_, at) => colors[at] ?? [255, 236, 190]);
  const gif = GIFEncoder();
  let before: Uint8Array | undefined;

  for (let number = 0; number < FRAMES; number += 1) {
    const frame = still.slice();
    const random = seededRandom('sparks');
    for (let spark = 0; spark < SPARKS; spark += 1) {
      const age = (random() + number / FRAMES) % 1;
      const x = Math.round(10 + random() * (width - 20));
      const y = Math.round(100 + random() * (height - 110) - age * 90);
      const radius = Math.sin(age * Math.PI) * (2 + random() * 3);
      for (let dy = -5; dy <= 5; dy += 1) {
        for (let dx = -5; dx <= 5; dx += 1) {
          if (Math.hypot(dx, dy) < radius) frame[(y + dy) * width + x + dx] = SPARK;
        }
      }
    }
    const changes = frame.map((color, at) => (color === before?.[at] ? UNCHANGED : color));
    gif.writeFrame(changes, width, height, {
      palette: before ? undefined : palette,
      delay: FRAME_MS,
      // The frame stays under the next one.
      dispose: 1,
      transparent: true,
      transparentIndex: UNCHANGED,
    });
    before = frame;
  }
  gif.finish();
  return Buffer.from(gif.bytes());
}

/** The GIF at an address below "/media/". */
export function findAnimation(path: string): Promise<Buffer> | undefined {
  const id = animated.find((one) => path === `animations/${one}.gif`);
  if (!id) return undefined;
  const svg = settings.hasPlainPictures ? plainLike(drawPicture(id)) : drawPicture(id);
  return drawnBefore([svg, WIDTH, FRAMES, SPARKS], () => encode(svg));
}

import { renderAsync } from '@resvg/resvg-js';
import { invalid } from '../endpoint';
import { darker } from '../pictures/Canvas';
import { findFile, type PictureFacts } from '../uploads/uploads';

/** So many samples each way are looked at. */
const GRID = 32;

/** From the header of a PNG or a JPEG. */
function sizeOf(bytes: Buffer): { width: number; height: number } | undefined {
  if (bytes.toString('latin1', 1, 4) === 'PNG' && bytes.length > 24) {
    return { width: bytes.readUInt32BE(16), height: bytes.readUInt32BE(20) };
  }
  for (let at = 2; bytes[at] === 0xff && at + 9 < bytes.length; at += 2 + bytes.readUInt16BE(at + 2)) {
    const startsFrame = [0xc0, 0xc1, 0xc2].includes(bytes[at + 1]!);
    if (startsFrame) return { width: bytes.readUInt16BE(at + 7), height: bytes.readUInt16BE(at + 5) };
  }
  return undefined;
}

async function samplesOf(bytes: Buffer, type: string) {
  const { pixels } = await renderAsync(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${GRID}" height="${GRID}"><image width="${GRID}" height="${GRID}" preserveAspectRatio="none" href="data:${type};base64,${bytes.toString('base64')}"/></svg>`,
    { font: { loadSystemFonts: false } },
  );
  return Array.from({ length: GRID * GRID }, (_, at) => ({
    x: ((at % GRID) + 0.5) / GRID,
    y: (Math.floor(at / GRID) + 0.5) / GRID,
    rgb: [...pixels.subarray(at * 4, at * 4 + 3)] as [number, number, number],
  }));
}

const isSkin = ([red, green, blue]: [number, number, number]) =>
  red > 80 && red > green + 12 && green > blue && green > red * 0.55;

const mean = (values: number[]) => values.reduce((sum, value) => sum + value, 0) / values.length;

/** The head is taken to be where the upper part of a picture has the colour of skin; else in its usual place. */
export async function studyPicture(key: string): Promise<PictureFacts> {
  const file = findFile(key);
  if (!file?.type.startsWith('image/')) throw invalid('No such picture');
  if (file.facts) return file.facts;
  const bytes = await file.read();
  const size = sizeOf(bytes);
  if (!size) throw invalid('This picture could not be read');
  const samples = await samplesOf(bytes, bytes[0] === 0xff ? 'image/jpeg' : 'image/png');
  const skin = samples.filter(({ y, rgb }) => y < 0.6 && isSkin(rgb));
  const [x, y] =
    skin.length > GRID / 2 ? [mean(skin.map((at) => at.x)), mean(skin.map((at) => at.y))] : [0.5, 0.3];
  const side = Math.round(Math.min(size.width, size.height) * 0.6);
  const channels = [0, 1, 2].map((channel) => Math.round(mean(samples.map(({ rgb }) => rgb[channel]!))));
  return {
    head: {
      x: Math.round(x * size.width - side / 2),
      y: Math.round(y * size.height - side / 2),
      w: side,
      h: side,
    },
    color: darker(`#${Buffer.from(channels).toString('hex')}`, 0.3),
  };
}

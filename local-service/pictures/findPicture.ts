import { renderAsync } from '@resvg/resvg-js';
import { findCharacter, findStory } from '../catalogue/catalogue';
import { drawAvatar } from './drawAvatar';
import { drawMark } from './drawMark';
import { drawPicture } from './drawPicture';

/** Few widths, so that a picture drawn once serves many sizes on the screen. */
const widths = [120, 240, 400, 640, 960];
const USUAL_WIDTH = 640;

/** Dozens of these are on the screen at once: browsers scroll pixels smoothly, and drawings not. */
const rendered = new Map<string, Promise<Buffer>>();

function drawing(kind: string, id: string): string | undefined {
  if (kind === 'avatars') return drawAvatar(id);
  if (kind === 'marks') return drawMark(id);
  const item = findCharacter(id) ?? findStory(id);
  return item && drawPicture(item.id, item.cast, kind === 'faces');
}

async function render(svg: string, width: number): Promise<Buffer> {
  const picture = await renderAsync(svg, {
    fitTo: { mode: 'width', value: width },
    font: { loadSystemFonts: false },
  });
  return picture.asPng();
}

/** The PNG picture at an address below "/media/", drawn when it is first asked for. */
export async function findPicture(path: string, atLeast?: number): Promise<Buffer | undefined> {
  const [, kind, id] = /^(pictures|faces|avatars|marks)\/([\w-]+)\.png$/.exec(path) ?? [];
  if (!kind || !id) return undefined;
  const width = widths.find((size) => size >= (atLeast || USUAL_WIDTH)) ?? widths.at(-1)!;
  const key = `${kind}/${id} ${width}`;
  let picture = rendered.get(key);
  if (!picture) {
    const svg = drawing(kind, id);
    if (!svg) return undefined;
    picture = render(svg, width);
    rendered.set(key, picture);
  }
  return picture;
}

import { findCharacter, findGame, findStory } from '../catalogue/catalogue';
import { tags } from '../catalogue/tags';
import { settings } from '../settings';
import { drawAvatar } from './drawAvatar';
import { drawEmoji } from './drawEmoji';
import { drawMark } from './drawMark';
import { drawPicture, faceArea } from './drawPicture';
import { drawPoster } from './drawPoster';
import { type Area, plainLike, render } from './render';
import { drawShot, readFileName } from './shots';

/** Few widths, so that a picture drawn once serves many sizes on the screen. */
const widths = [120, 240, 400, 640, 960];
const USUAL_WIDTH = 640;

async function findDrawing(kind: string, id: string): Promise<{ svg: string; area?: Area } | undefined> {
  if (kind === 'avatars') return { svg: drawAvatar(id) };
  if (kind === 'posters') return drawPoster(id);
  if (kind === 'shots') {
    const file = readFileName(id);
    return file && { svg: drawShot(file.shot, file.isMarked) };
  }
  if (kind === 'marks' || kind === 'icons') {
    // An icon is a tag's, or an emoji by its number: "u1f48c".
    const emoji = /^u1f[\da-f]{3}$/.test(id) ? String.fromCodePoint(Number.parseInt(id.slice(1), 16)) : '';
    const icon = tags.find((tag) => tag.id === id)?.icon ?? emoji;
    const svg = kind === 'marks' ? drawMark(id) : await drawEmoji(icon);
    return svg ? { svg } : undefined;
  }
  const item = findCharacter(id) ?? findStory(id) ?? findGame(id);
  if (!item || 'made' in item) return undefined;
  return { svg: drawPicture(item.id, item.cast), area: kind === 'faces' ? faceArea(item.cast) : undefined };
}

/** Dozens of these are on the screen at once: browsers scroll pixels smoothly, and such drawings not. */
const rendered = new Map<string, Promise<Buffer>>();

/**
 * The picture at an address below "/media/", drawn when it is first asked for: a PNG, or a JPEG where the app
 * takes any format and the picture is a full one.
 */
export async function findPicture(path: string, atLeast = 0, anyFormat = false): Promise<Buffer | undefined> {
  const [, kind, id] = /^(pictures|shots|faces|avatars|marks|icons|posters)\/([\w-]+)\.png$/.exec(path) ?? [];
  if (!kind || !id) return undefined;
  const width = widths.find((size) => size >= (atLeast || USUAL_WIDTH)) ?? widths.at(-1)!;
  const isPainting = ['pictures', 'shots', 'faces'].includes(kind);
  const isPlain = isPainting && settings.hasPlainPictures;
  const isSmall = anyFormat && isPainting && !isPlain;
  const key = `${kind}/${id} ${width} ${isSmall}`;
  let picture = rendered.get(key);
  if (!picture) {
    const drawing = await findDrawing(kind, id);
    if (!drawing) return undefined;
    const { area } = drawing;
    const svg = isPlain ? plainLike(drawing.svg) : drawing.svg;
    picture = render(svg, width, isSmall, area);
    rendered.set(key, picture);
  }
  return picture;
}

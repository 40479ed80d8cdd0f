import { renderAsync } from '@resvg/resvg-js';
import { encode } from 'jpeg-js';
import { findCharacter, findGame, findStory } from '../catalogue/catalogue';
import { tags } from '../catalogue/tags';
import { settings } from '../settings';
import { drawAvatar } from './drawAvatar';
import { drawEmoji } from './drawEmoji';
import { drawMark } from './drawMark';
import { drawnBefore } from './drawnBefore';
import { drawPicture, faceArea } from './drawPicture';
import { drawShot, readFileName } from './shots';

/** Few widths, so that a picture drawn once serves many sizes on the screen. */
const widths = [120, 240, 400, 640, 960];
const USUAL_WIDTH = 640;

/** A square of a drawing, as parts of the drawing's width. */
interface Area {
  left: number;
  top: number;
  size: number;
}

/** A field of one colour in a drawing's proportions. */
const plainLike = (svg: string) =>
  `${svg.slice(0, svg.indexOf('>') + 1)}<rect width="100%" height="100%" fill="#6b5b95"/></svg>`;

async function findDrawing(kind: string, id: string): Promise<{ svg: string; area?: Area } | undefined> {
  if (kind === 'avatars') return { svg: drawAvatar(id) };
  if (kind === 'shots') {
    const file = readFileName(id);
    return file && { svg: drawShot(file.shot, file.isMarked) };
  }
  if (kind === 'marks' || kind === 'icons') {
    const icon = tags.find((tag) => tag.id === id)?.icon ?? '';
    const svg = kind === 'marks' ? drawMark(id) : await drawEmoji(icon);
    return svg ? { svg } : undefined;
  }
  const item = findCharacter(id) ?? findStory(id) ?? findGame(id);
  if (!item) return undefined;
  return { svg: drawPicture(item.id, item.cast), area: kind === 'faces' ? faceArea(item.cast) : undefined };
}

/** Leaves nothing to see through, and is a fifth of the size. */
const JPEG_QUALITY = 90;

async function render(svg: string, width: number, isSmall: boolean, area?: Area): Promise<Buffer> {
  const full = Math.round(width / (area?.size ?? 1));
  const left = Math.round(full * (area?.left ?? 0));
  const top = Math.round(full * (area?.top ?? 0));
  const picture = await renderAsync(svg, {
    fitTo: { mode: 'width', value: full },
    font: { loadSystemFonts: false },
    ...(area && { crop: { left, top, right: left + width, bottom: top + width } }),
  });
  if (!isSmall) return picture.asPng();
  return encode({ data: picture.pixels, width, height: picture.height }, JPEG_QUALITY).data;
}

/** Dozens of these are on the screen at once: browsers scroll pixels smoothly, and such drawings not. */
const rendered = new Map<string, Promise<Buffer>>();

/**
 * The picture at an address below "/media/", drawn when it is first asked for: a PNG, or a JPEG where the app
 * takes any format and the picture is a full one.
 */
export async function findPicture(path: string, atLeast = 0, anyFormat = false): Promise<Buffer | undefined> {
  const [, kind, id] = /^(pictures|shots|faces|avatars|marks|icons)\/([\w-]+)\.png$/.exec(path) ?? [];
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
    picture = drawnBefore([svg, width, isSmall && JPEG_QUALITY, area], () =>
      render(svg, width, isSmall, area),
    );
    rendered.set(key, picture);
  }
  return picture;
}

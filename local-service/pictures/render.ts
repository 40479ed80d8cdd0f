import { renderAsync } from '@resvg/resvg-js';
import { encode } from 'jpeg-js';
import { settings } from '../settings';
import { drawnBefore } from './drawnBefore';

/** A square of a drawing, as parts of the drawing's width. */
export interface Area {
  left: number;
  top: number;
  size: number;
}

/** A field of one colour in a drawing's proportions. */
export const plainLike = (svg: string) =>
  `${svg.slice(0, svg.indexOf('>') + 1)}<rect width="100%" height="100%" fill="#6b5b95"/></svg>`;

/** The same letters on every machine. */
const fontFiles = [require.resolve('@expo-google-fonts/roboto/700Bold/Roboto_700Bold.ttf')];

/** Leaves nothing to see through, and is a fifth of the size. */
const JPEG_QUALITY = 90;

async function rasterize(svg: string, width: number, isSmall: boolean, area?: Area): Promise<Buffer> {
  const full = Math.round(width / (area?.size ?? 1));
  const left = Math.round(full * (area?.left ?? 0));
  const top = Math.round(full * (area?.top ?? 0));
  const picture = await renderAsync(svg, {
    fitTo: { mode: 'width', value: full },
    font: { loadSystemFonts: false, fontFiles },
    ...(area && { crop: { left, top, right: left + width, bottom: top + width } }),
  });
  if (!isSmall) return picture.asPng();
  return encode({ data: picture.pixels, width, height: picture.height }, JPEG_QUALITY).data;
}

/** A PNG, or a JPEG if it is to be small. */
export const render = (svg: string, width: number, isSmall: boolean, area?: Area): Promise<Buffer> =>
  drawnBefore([svg, width, isSmall && JPEG_QUALITY, area], () => rasterize(svg, width, isSmall, area));

/** A drawing that no address names, as a PNG. */
export function renderPainting(drawing: string, width: number, area?: Area): Promise<Buffer> {
  const svg = settings.hasPlainPictures ? plainLike(drawing) : drawing;
  return render(svg, width, false, area);
}

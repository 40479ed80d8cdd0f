import type { Page } from '@playwright/test';
import jsQR from 'jsqr';

/** The link in the lower right corner of a saved card, as a camera would read it. */
export async function readQrCode(page: Page, png: Buffer): Promise<string | undefined> {
  const SIDE = 240;
  const pixels = await page.evaluate(
    async ([base64, side]) => {
      const picture = await createImageBitmap(await (await fetch(`data:image/png;base64,${base64}`)).blob());
      const canvas = new OffscreenCanvas(side, side).getContext('2d')!;
      canvas.drawImage(picture, side - picture.width, side - picture.height);
      return [...canvas.getImageData(0, 0, side, side).data];
    },
    [png.toString('base64'), SIDE] as const,
  );
  return jsQR(new Uint8ClampedArray(pixels), SIDE, SIDE)?.data;
}

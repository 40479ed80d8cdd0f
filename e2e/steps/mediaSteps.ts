import { readFile } from 'node:fs/promises';
import type { Locator, Page } from '@playwright/test';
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

export const button = (within: Page | Locator, name: string): Locator =>
  within.getByRole('button', { name, exact: true });

export const dialog = (page: Page, name: string): Locator => page.getByRole('dialog', { name, exact: true });

/** The file that a press saves. */
export async function saveWith(page: Page, control: Locator): Promise<{ name: string; bytes: Buffer }> {
  const download = page.waitForEvent('download');
  await control.click();
  const file = await download;
  return { name: file.suggestedFilename(), bytes: await readFile(await file.path()) };
}

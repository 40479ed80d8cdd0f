import type { Locator, Page } from '@playwright/test';
import { encode } from 'jpeg-js';

export interface ChosenFile {
  name: string;
  mimeType: string;
  buffer: Buffer;
}

/** Says that the picture must be turned clockwise to stand upright. */
const TURNED = Buffer.from('ffe100224578696600004d4d002a00000008000101120003000000010006000000000000', 'hex');

/** A photo whose left half is red and whose right half is blue. */
export function photo(width = 600, height = 800, { isTurned = false } = {}): ChosenFile {
  const data = Buffer.alloc(width * height * 4);
  for (let at = 0; at < width * height; at++) data[at * 4 + (at % width < width / 2 ? 0 : 2)] = 220;
  const jpeg = encode({ data, width, height }, 80).data;
  const buffer = isTurned ? Buffer.concat([jpeg.subarray(0, 2), TURNED, jpeg.subarray(2)]) : jpeg;
  return { name: 'photo.jpg', mimeType: 'image/jpeg', buffer };
}

/** Presses what opens the file chooser, and chooses there: files from here, or a large one by its path. */
export async function chooseFile(
  page: Page,
  opener: Locator,
  file: ChosenFile | ChosenFile[] | string,
): Promise<void> {
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), opener.click()]);
  await chooser.setFiles(file);
}

/** Takes what the cropper proposes. */
export async function acceptCrop(page: Page): Promise<void> {
  const cropper = page.getByRole('dialog', { name: 'Crop' });
  await cropper.getByTestId('crop-stage').waitFor();
  await cropper.getByRole('button', { name: 'Choose' }).click();
  await cropper.waitFor({ state: 'hidden' });
}

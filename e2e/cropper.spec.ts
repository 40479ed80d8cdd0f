import type { Page } from '@playwright/test';
import { acceptCrop, chooseFile, photo } from './steps/pickerSteps';
import { expect, test } from './support/fixtures';
import { drag } from './support/pressing';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

/** The colours of the result's top left and bottom right corners. */
const cornersOf = (page: Page) =>
  page
    .locator('img')
    .last()
    .evaluate(async (picture: HTMLImageElement) => {
      await picture.decode();
      const canvas = new OffscreenCanvas(20, 20).getContext('2d')!;
      canvas.drawImage(picture, 0, 0, 20, 20);
      return [1, 18].map((at) => (canvas.getImageData(at, at, 1, 1).data[0]! > 128 ? 'red' : 'blue'));
    });

test('the cropper takes what its frame shows', async ({ page }) => {
  await page.goto('/gallery?demo=Picker and cropper');
  const stage = page.getByTestId('crop-stage');

  await chooseFile(page, button(page, 'Round'), photo(900, 600));
  await stage.hover();
  await page.mouse.wheel(0, -400);
  await drag(stage, -180, 0);
  await acceptCrop(page);
  await expect(page.getByText('335 × 335')).toBeVisible();
  expect(await cornersOf(page)).toEqual(['blue', 'blue']);

  await chooseFile(page, button(page, 'Fixed'), photo(900, 600, { isTurned: true }));
  await acceptCrop(page);
  await expect(page.getByText('1005 × 1787')).toBeVisible();
  expect(await cornersOf(page)).toEqual(['red', 'blue']);

  await chooseFile(page, button(page, 'Free'), photo(900, 600));
  await drag(page.getByTestId('crop-bottomRight'), -200, 0);
  await acceptCrop(page);
  await expect(page.getByText(/^[34]\d\d × 600$/)).toBeVisible();
  expect(await cornersOf(page)).toEqual(['red', 'red']);

  await chooseFile(page, button(page, 'Free'), photo());
  await button(page, 'Cancel').click();
  await expect(page.getByText('Cancelled')).toBeVisible();

  await chooseFile(page, button(page, 'Fixed'), { ...photo(), buffer: Buffer.from('%PDF') });
  await expect(page.getByText('This file is not a picture')).toBeVisible();
});

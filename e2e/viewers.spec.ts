import { button, readQrCode, saveWith } from './steps/mediaSteps';
import { expect, test } from './support/fixtures';
import { expectNotice } from './support/notices';

const demo = '/gallery?demo=Sharing and viewers';

test('a video of the local service plays and seeks', async ({ page }) => {
  await page.goto(demo);
  await page.getByRole('button', { name: 'Video', exact: true }).click();
  const video = page.locator('video');
  await expect.poll(() => video.evaluate((it: HTMLVideoElement) => it.currentTime)).toBeGreaterThan(0.2);
  const reached = await video.evaluate(async (it: HTMLVideoElement) => {
    it.pause();
    it.currentTime = 2.5;
    await new Promise((resolve) => it.addEventListener('seeked', resolve));
    return it.currentTime;
  });
  expect(reached).toBe(2.5);
  await page.getByRole('button', { name: 'Close' }).click();
  await expect(video).toHaveCount(0);
});

test('an uploaded GIF comes back byte for byte, whole and in ranges', async ({ service, request }) => {
  const gif = Buffer.concat([Buffer.from('GIF89a'), Buffer.from(Array.from({ length: 256 }, (_, i) => i))]);
  const { upload_url, cdn_url } = await service.call<Record<string, string>>(
    '/upload/presign',
    { scene: 'character_image', filename: 'a.gif', content_type: 'image/gif', file_size: gif.length },
    await service.signIn('gif@wexly.test'),
  );
  await request.put(upload_url!, { data: gif, headers: { 'Content-Type': 'image/gif' } });
  const part = (range: string) => request.get(cdn_url!, { headers: { Range: `bytes=${range}` } });
  expect(await (await request.get(cdn_url!)).body()).toEqual(gif);
  expect(await (await part('3-9')).body()).toEqual(gif.subarray(3, 10));
  expect(await (await part('-4')).body()).toEqual(gif.subarray(-4));
  expect((await part('999-')).status()).toBe(416);
});

test("a character's card is saved with a QR code that can be read", async ({ page, service }) => {
  await service.signInPage(page, 'card@wexly.test');
  await page.goto(demo);
  await page.getByRole('button', { name: 'Share a character' }).click();
  const { name, bytes } = await saveWith(page, button(page, 'Image'));
  await expectNotice(page, 'Image saved successfully');
  expect(name).toMatch(/\.png$/);
  expect(await readQrCode(page, bytes)).toBe(`${service.origin}/chat/1801?from_share=true`);
});

import { mkdtempSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Locator, Page } from '@playwright/test';
import config from '../../playwright.config';
import { expect } from '../support/fixtures';

/** A tone for a second and silence for three, over and over: somebody who says something and then listens. */
function writeMicrophoneFile(): string {
  const rate = 16_000;
  const samples = Int16Array.from({ length: 4 * rate }, (_, at) =>
    at < rate ? 14_000 * Math.sin(at / 11) * Math.abs(Math.sin(at / 1300)) : 0,
  );
  const head = Buffer.from('RIFF....WAVEfmt ....................data....');
  head.writeUInt32LE(36 + samples.byteLength, 4);
  // The format's length; plain samples in one channel; samples and bytes a second; 2 bytes of 16 bits.
  for (const [place, value] of [16, 0x1_0001, rate, rate * 2, 0x10_0002].entries()) {
    head.writeUInt32LE(value, 16 + place * 4);
  }
  head.writeUInt32LE(samples.byteLength, 40);
  const file = join(mkdtempSync(join(tmpdir(), 'wexly-microphone-')), 'speech.wav');
  writeFileSync(file, Buffer.concat([head, Buffer.from(samples.buffer)]));
  return file;
}

const { launchOptions } = config.use!;

/** For `test.use` at the top of a file. */
export const withMicrophone = {
  permissions: ['microphone'],
  launchOptions: {
    ...launchOptions,
    args: [
      ...launchOptions!.args!,
      '--use-fake-device-for-media-stream',
      `--use-file-for-fake-audio-capture=${writeMicrophoneFile()}`,
    ],
  },
};

/** Holds a control until a recording has lasted so long; the mouse stays down. Gives where it is. */
export async function hold(page: Page, control: Locator, ms = 1400): Promise<{ x: number; y: number }> {
  const box = (await control.boundingBox())!;
  const place = { x: box.x + box.width / 2, y: box.y + box.height / 2 };
  await page.mouse.move(place.x, place.y);
  await page.mouse.down();
  await expect(page.getByTestId('recording')).toBeVisible();
  // The length of the recording is what this is about.
  await page.waitForTimeout(ms);
  return place;
}

/** Before the page is opened: lets `openMicrophones` count. */
export const watchMicrophone = (page: Page): Promise<unknown> =>
  page.addInitScript(() => {
    const { mediaDevices } = navigator;
    if (!mediaDevices) return;
    const open = mediaDevices.getUserMedia.bind(mediaDevices);
    const streams: MediaStream[] = [];
    Object.assign(window, { streams });
    mediaDevices.getUserMedia = async (wanted) => {
      const stream = await open(wanted);
      streams.push(stream);
      return stream;
    };
  });

export const openMicrophones = (page: Page): Promise<number> =>
  page.evaluate('streams.filter((stream) => stream.active).length');

/** Before the page is opened: what it plays lasts until somebody ends it, however slow the machine is. */
export const watchSounds = (page: Page) =>
  page.addInitScript(() => {
    const played = new Set<HTMLMediaElement>();
    const { play } = HTMLMediaElement.prototype;
    HTMLMediaElement.prototype.play = function () {
      this.loop = true;
      played.add(this);
      return play.call(this);
    };
    Object.assign(window, { played });
  });

/** How many play. Asks for `watchSounds`. */
export const sounds = (page: Page): Promise<number> =>
  page.evaluate('[...played].filter((sound) => !sound.paused).length');

/** The text of the next system alert, which is confirmed. */
export async function nextAlert(page: Page): Promise<string> {
  const alert = await page.waitForEvent('dialog');
  await alert.accept();
  return alert.message();
}

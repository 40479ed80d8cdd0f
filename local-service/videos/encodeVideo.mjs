// The worker of findVideo.ts: turns one drawing into the bytes of an MP4.
import { parentPort, workerData } from 'node:worker_threads';
import { Resvg } from '@resvg/resvg-js';
import h264 from 'h264-mp4-encoder';

const { picture, overlay, width, height, frameRate, seconds } = workerData;

/** How much closer the last frame is than the first, and how far down the picture the face is. */
const ZOOM = 1.25;
const FACE = 0.3;

function render(svg, wanted) {
  const image = new Resvg(svg, {
    fitTo: { mode: 'height', value: wanted },
    font: { loadSystemFonts: false },
  }).render();
  return { pixels: image.pixels, width: image.width, height: image.height };
}

const source = render(picture, Math.round(height * ZOOM));
const mark = overlay && render(overlay, height);

/** The frame at a point of the way, from 0 to 1. Each pixel is mixed from four, or a slow move would jitter. */
function drawFrame(way) {
  const frame = new Uint8Array(width * height * 4);
  const { pixels } = source;
  const step = (source.height - 2) / height / (1 + (ZOOM - 1) * way);
  const left = (source.width - 2 - width * step) * (0.2 + 0.4 * way);
  const top = (source.height - 2 - height * step) * FACE;
  const row = source.width * 4;
  for (let y = 0; y < height; y += 1) {
    const sourceY = top + y * step;
    const down = sourceY % 1;
    for (let x = 0; x < width; x += 1) {
      const sourceX = left + x * step;
      const right = sourceX % 1;
      const from = Math.floor(sourceY) * row + Math.floor(sourceX) * 4;
      const markAt = mark ? (y * mark.width + x) * 4 : 0;
      for (let channel = 0; channel < 3; channel += 1) {
        const at = from + channel;
        const upper = pixels[at] * (1 - right) + pixels[at + 4] * right;
        const lower = pixels[at + row] * (1 - right) + pixels[at + row + 4] * right;
        const value = upper * (1 - down) + lower * down;
        // The mark's colours are multiplied by its opacity already.
        frame[(y * width + x) * 4 + channel] = mark
          ? value * (1 - mark.pixels[markAt + 3] / 255) + mark.pixels[markAt + channel]
          : value;
      }
    }
  }
  return frame;
}

const encoder = await h264.createH264MP4Encoder();
Object.assign(encoder, { width, height, frameRate, quantizationParameter: 26, speed: 10 });
encoder.initialize();
const count = seconds * frameRate;
for (let number = 0; number < count; number += 1) encoder.addFrameRgba(drawFrame(number / (count - 1)));
encoder.finalize();
parentPort.postMessage(encoder.FS.readFile(encoder.outputFilename));

import { once } from 'node:events';
import { join } from 'node:path';
import { Worker } from 'node:worker_threads';
import { drawnBefore } from '../pictures/drawnBefore';
import { drawShot, readFileName, watermark } from '../pictures/shots';

const SECONDS = 3;
const REEL_SECONDS = 8;

/** What the worker is told: the two drawings, and the size and length of the video. */
interface Film {
  picture: string;
  /** Stands still over the moving picture. */
  overlay?: string;
  width: number;
  height: number;
  frameRate: number;
  seconds: number;
}

/** The encoder blocks while it works and takes over a process's uncaught errors: it gets a thread of its own. */
async function encode(film: Film): Promise<Buffer> {
  const worker = new Worker(join(__dirname, 'encodeVideo.mjs'), { workerData: film, execArgv: [] });
  try {
    const [bytes] = await once(worker, 'message');
    return Buffer.from(bytes);
  } finally {
    worker.terminate();
  }
}

const made = new Map<string, Promise<Buffer>>();

/** The MP4 at an address below "/media/": a slow move towards a shot's face, made when it is first asked for. */
export function findVideo(path: string): Promise<Buffer> | undefined {
  const file = readFileName(/^clips\/(.+)\.mp4$/.exec(path)?.[1] ?? '');
  if (!file) return undefined;
  let video = made.get(path);
  if (!video) {
    const film: Film = {
      picture: drawShot(file.shot),
      overlay: file.isMarked
        ? `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 -67 600 1067">${watermark}</svg>`
        : undefined,
      width: 288,
      height: 512,
      frameRate: 20,
      seconds: file.shot.form === 'reel' ? REEL_SECONDS : SECONDS,
    };
    video = drawnBefore([film], () => encode(film));
    made.set(path, video);
    video.catch(() => made.delete(path));
  }
  return video;
}

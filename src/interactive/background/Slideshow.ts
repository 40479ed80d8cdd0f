import { loadTexturePicture } from '#/platform/pictures/texturePicture';
import { type Effect, effects, type Motion, motions, type Pose, probabilityRandomPick } from './effects';
import type { Layer, Painter, Texture } from './Painter';

const TRANSITION_MS = 1000;
const MOTION_MS = 1800;

interface Slide extends Layer {
  address: string;
  motion: Motion;
}

const easeInOut = (share: number) => share * share * (3 - 2 * share);

/** Shows one picture after another. It draws only while one moves or blends into the next. */
export class Slideshow {
  private shown?: Slide;
  /** Replaced by the one on show; it doesn't come back. */
  private previousAddress?: string;
  private loadingAddress?: string;
  private queuedAddress?: string;
  private isBlending = false;
  private frame = 0;

  constructor(private readonly painter: Pick<Painter, 'upload' | 'release' | 'draw'>) {}

  async show(address: string): Promise<void> {
    if (this.isBlending) {
      this.queuedAddress = address;
      return;
    }
    if ([this.shown?.address, this.previousAddress, this.loadingAddress].includes(address)) return;
    this.loadingAddress = address;
    // One that can't be loaded is left out.
    const picture = await loadTexturePicture(address).catch(() => undefined);
    if (!picture) return;
    if (this.loadingAddress === address) this.present(address, this.painter.upload(picture));
    picture.release();
  }

  stop(): void {
    cancelAnimationFrame(this.frame);
    this.loadingAddress = undefined;
  }

  private present(address: string, texture: Texture): void {
    const old = this.shown;
    // The first one takes over from the plain picture, which is not enlarged.
    const motion = old ? probabilityRandomPick(motions) : 'zoomIn';
    const slide: Slide = { address, texture, motion, pose: motions[motion].from };
    this.loadingAddress = undefined;
    if (old) this.blend(old, slide, probabilityRandomPick(effects));
    else this.move(slide);
  }

  private blend(old: Slide, next: Slide, effect: Effect): void {
    this.isBlending = true;
    this.animate(TRANSITION_MS, (progress, isDone) => {
      this.painter.draw(effect, progress, [old, next]);
      if (!isDone) return;
      const queued = this.queuedAddress;
      this.painter.release(old.texture);
      this.previousAddress = old.address;
      this.queuedAddress = undefined;
      this.isBlending = false;
      this.move(next);
      if (queued) void this.show(queued);
    });
  }

  private move(slide: Slide): void {
    const { from, to } = motions[slide.motion];
    this.shown = slide;
    this.animate(MOTION_MS, (progress) => {
      slide.pose = from.map((start, axis) => start + (to[axis]! - start) * progress) as Pose;
      this.painter.draw('fade', 0, [slide, slide]);
    });
  }

  private animate(ms: number, draw: (progress: number, isDone: boolean) => void): void {
    let start: number | undefined;
    const step = (time: number) => {
      start ??= time;
      const share = Math.min(1, (time - start) / ms);
      if (share < 1) this.frame = requestAnimationFrame(step);
      draw(easeInOut(share), share === 1);
    };
    cancelAnimationFrame(this.frame);
    this.frame = requestAnimationFrame(step);
  }
}

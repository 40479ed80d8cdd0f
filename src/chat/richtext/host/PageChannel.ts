import type { DomSnapshot } from '#/chat/richtext/protocol';

export const SNAPSHOT_RESEND_INTERVAL_MS = 200;
const SNAPSHOT_RESEND_MAX = 3;

/** Sees to it that a page has the newest state: nothing is sent before it listens, and again until it says so. */
export class PageChannel<Data> {
  private newest?: DomSnapshot<Data>;
  private post?: (text: string) => void;
  private resendTimer?: ReturnType<typeof setTimeout>;
  private frame?: number;

  /** Changes within one frame make one snapshot. */
  show(data: Data): void {
    const isUnsent = this.frame !== undefined;
    const version = (this.newest?.version ?? 0) + (isUnsent ? 0 : 1);
    this.newest = { type: 'WEXLY_NATIVE_SNAPSHOT', version, data };
    if (this.post) this.frame ??= requestAnimationFrame(() => this.send());
  }

  /** The page listens now. */
  open(post: (text: string) => void): void {
    this.post = post;
    this.send();
  }

  acknowledge(version: unknown): void {
    if (this.newest && Number(version) >= this.newest.version) clearTimeout(this.resendTimer);
  }

  /** The page is gone. The next one gets the newest state. */
  close(): void {
    this.post = undefined;
    this.stopWaiting();
  }

  private send(resends = 0): void {
    this.stopWaiting();
    if (!this.newest || !this.post) return;
    if (resends < SNAPSHOT_RESEND_MAX) {
      this.resendTimer = setTimeout(() => this.send(resends + 1), SNAPSHOT_RESEND_INTERVAL_MS);
    }
    this.post(JSON.stringify(this.newest));
  }

  private stopWaiting(): void {
    clearTimeout(this.resendTimer);
    if (this.frame !== undefined) cancelAnimationFrame(this.frame);
    this.frame = undefined;
  }
}

import { getChatStreamingCache } from '#/chatdata/state/getChatStreamingCache';

/** Units shown with each frame: more when much is waiting, so that a long reply soon catches up. */
const stepFor = (waiting: number) => Math.max(10, Math.min(30, Math.ceil(waiting / 12)));

/** Shows a streamed reply at a reader's pace, in the streaming bubble of its chat. */
export class ReplyReveal {
  private received = '';
  private shown = 0;
  private hasEnded = false;
  private frame?: number;
  private tellDone: () => void = () => {};
  /** Settles when the whole reply is shown, or when it was stopped. */
  readonly done = new Promise<void>((resolve) => {
    this.tellDone = resolve;
  });

  constructor(private readonly chatKey: string) {}

  /** Everything received so far. */
  get text(): string {
    return this.received;
  }

  private get bubble() {
    return getChatStreamingCache(this.chatKey);
  }

  add(chunk: string): void {
    this.receive(this.received + chunk);
  }

  end(text: string): void {
    this.hasEnded = true;
    this.receive(text || this.received);
  }

  stop(): void {
    if (this.frame !== undefined) cancelAnimationFrame(this.frame);
    this.frame = undefined;
    this.tellDone();
  }

  private receive(text: string): void {
    this.received = text;
    this.frame ??= requestAnimationFrame(this.step);
  }

  private step = (): void => {
    this.frame = undefined;
    const { received } = this;
    // Together with what is shown of it, so that both are drawn at once.
    this.bubble.getState().setLatestText(received);
    if (this.shown < received.length) {
      this.shown = Math.min(received.length, this.shown + stepFor(received.length - this.shown));
      // Never half of an emoji.
      if (/[\uD800-\uDBFF]/.test(received[this.shown - 1]!)) this.shown += 1;
      this.bubble.getState().pushText(received.slice(0, this.shown));
    }
    if (this.shown < received.length) this.frame = requestAnimationFrame(this.step);
    else if (this.hasEnded) this.tellDone();
  };
}

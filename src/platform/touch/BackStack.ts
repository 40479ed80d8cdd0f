/** Something open that the back button closes. */
export interface Opened {
  /** Out of sight it leaves the press to what opened before it. */
  isSeen: () => boolean;
  /** A browser's own Back closes it before it leaves the page. */
  isInTheWay: () => boolean;
  /** `byBrowser`: not by the phone's back button or Escape, but by a browser's own Back. */
  close: (byBrowser: boolean) => void;
}

/** What is open in one window. What opened last lies on top, and is the first to close. */
export class BackStack {
  private opened: Opened[] = [];

  /** Gives the function that takes it away again. */
  add(entry: Opened): () => void {
    this.opened.push(entry);
    return () => {
      this.opened = this.opened.filter((other) => other !== entry);
    };
  }

  get front(): Opened | undefined {
    return this.opened.findLast((entry) => entry.isSeen());
  }

  /** Whether there was something to close. */
  press(byBrowser = false): boolean {
    const { front } = this;
    front?.close(byBrowser);
    return !!front;
  }
}

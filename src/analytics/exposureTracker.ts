import { createContext } from 'react';

/** How long a move may wait for its check: rows are measured ten times a second at most. */
const CHECK_INTERVAL = 100;

interface Box {
  top: number;
  height: number;
}

export interface WatchedRow {
  /** Where the row stands on the screen; nothing while it isn't drawn. */
  measure: () => Box | undefined;
  /** Share of the row's height that must be in view, for `delay` milliseconds. */
  threshold: number;
  delay: number;
  triggerOnce: boolean;
  report: () => void;
}

/**
 * Tells which rows of a scrolling list were really seen. All rows share one timer and are measured only
 * when something moved, and a row that has reported costs nothing any more. They are measured afresh each
 * time, since a row moves without being laid out again when one above it grows.
 */
export class ExposureTracker {
  private rows = new Map<WatchedRow, ReturnType<typeof setTimeout> | undefined>();
  private nextCheck?: ReturnType<typeof setTimeout>;

  constructor(private measureList: () => Box | undefined) {}

  /** Starts watching a row; gives the function that ends it. */
  watch(row: WatchedRow): () => void {
    this.rows.set(row, undefined);
    this.checkSoon();
    return () => {
      clearTimeout(this.rows.get(row));
      this.rows.delete(row);
    };
  }

  /** To be called whenever the list scrolls or something in it changes its place. */
  checkSoon = (): void => {
    if (this.nextCheck || this.rows.size === 0) return;
    this.nextCheck = setTimeout(() => {
      this.nextCheck = undefined;
      this.check();
    }, CHECK_INTERVAL);
  };

  private check(): void {
    const list = this.measureList();
    for (const [row, timer] of this.rows) {
      const inView = isInView(row, list);
      if (inView && !timer) {
        this.rows.set(
          row,
          setTimeout(() => this.finish(row), row.delay),
        );
      } else if (!inView && timer) {
        clearTimeout(timer);
        this.rows.set(row, undefined);
      }
    }
  }

  private finish(row: WatchedRow): void {
    if (!isInView(row, this.measureList())) {
      this.rows.set(row, undefined);
      return;
    }
    // Otherwise the finished timer stays, so that the row must leave the view before it reports again.
    if (row.triggerOnce) this.rows.delete(row);
    row.report();
  }
}

function isInView(row: WatchedRow, list: Box | undefined): boolean {
  const box = row.measure();
  if (!list?.height || !box?.height) return false;
  const top = Math.max(box.top, list.top);
  const bottom = Math.min(box.top + box.height, list.top + list.height);
  return Math.max(0, bottom - top) / box.height >= row.threshold;
}

/** The tracker of the list that a row stands in. */
export const ExposureContext = createContext<ExposureTracker | null>(null);

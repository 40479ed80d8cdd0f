import type { VirtualizerHandle } from 'virtua';

const NEAR_BOTTOM = 100;
/** For so long after a change, pictures and boxes may still find their heights. */
const SETTLING_MS = 1500;

/** Where the conversation stands: it opens at its end and follows what is new, unless the user is reading above. */
export class ListScroll {
  container: HTMLElement | null = null;
  list: VirtualizerHandle | null = null;
  isPositioned = false;
  /** Nothing but the greeting: that is read from its start. */
  hasFewMessages = true;
  private isNearBottom = true;
  private lastTop = 0;
  private followsUntil = 0;
  private readonly passedOver = new Set<string>();

  /** Begins to watch the list and the window; gives the function that ends it. */
  watch(content: Element): () => void {
    const watching = new AbortController();
    const growth = new ResizeObserver(() => {
      if (this.isNearBottom && performance.now() < this.followsUntil) this.scrollToBottom();
    });
    growth.observe(content);
    this.container?.addEventListener('scroll', () => this.noteScroll(), watching);
    // The keyboard comes or goes.
    window.addEventListener('resize', () => this.passesOver('resize') || this.follow(), watching);
    window.addEventListener(
      'focusin',
      ({ target }) => isChatField(target) && !this.passesOver('focus') && this.goToBottom(),
      watching,
    );
    return () => {
      watching.abort();
      growth.disconnect();
    };
  }

  /** Gives the function that calls it off. */
  position(lastIndex: number): () => void {
    if (!this.hasFewMessages) {
      this.list?.scrollToIndex(lastIndex, { align: 'end' });
      this.follow();
    }
    const timer = setTimeout(() => {
      this.isPositioned = true;
    }, 600);
    return () => clearTimeout(timer);
  }

  /** Keeps the end in view for a moment, for somebody who is there. */
  follow(): void {
    this.followsUntil = performance.now() + SETTLING_MS;
    if (this.isNearBottom) requestAnimationFrame(() => this.scrollToBottom());
  }

  /** From wherever the user is. */
  goToBottom(): void {
    this.isNearBottom = true;
    this.follow();
  }

  get isNearTop(): boolean {
    return this.isPositioned && !!this.list && this.list.scrollOffset < this.list.viewportSize / 2;
  }

  private scrollToBottom(): void {
    if (this.isNearBottom) this.container?.scrollTo({ top: this.container.scrollHeight });
  }

  private noteScroll(): void {
    if (!this.container) return;
    const { scrollTop, scrollHeight, clientHeight } = this.container;
    const isNear = scrollHeight - scrollTop - clientHeight < NEAR_BOTTOM;
    // Only the user leaves the end, never a reply that has just grown by a large piece.
    if (isNear || scrollTop < this.lastTop) this.isNearBottom = isNear;
    this.lastTop = scrollTop;
  }

  /** The first keyboard doesn't take the greeting away. */
  private passesOver(event: string): boolean {
    if (!this.hasFewMessages || this.passedOver.has(event)) return false;
    this.passedOver.add(event);
    return true;
  }
}

const isChatField = (target: EventTarget | null): boolean =>
  target instanceof Element &&
  target.matches('textarea, input[type="text"], input:not([type])') &&
  !target.closest('.dom-edit-fullscreen-backdrop, [data-chat-copy-temp="1"]');

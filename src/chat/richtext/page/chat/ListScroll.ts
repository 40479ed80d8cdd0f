import type { VirtualizerHandle } from 'virtua';

const NEAR_BOTTOM = 100;

/** Where the conversation stands: it opens at its end and follows what is new, unless the user is reading above. */
export class ListScroll {
  container: HTMLElement | null = null;
  list: VirtualizerHandle | null = null;
  isPositioned = false;
  /** Nothing but the greeting: that is read from its start. */
  hasFewMessages = true;
  private isNearBottom = true;
  private lastTop = 0;
  private lastHeight = 0;
  /** Fonts, pictures and boxes find their heights at any time: the end stays in view until the user does something. */
  private isFollowing = false;
  private readonly passedOver = new Set<string>();

  /** Begins to watch the list and the window; gives the function that ends it. */
  watch(content: Element): () => void {
    const watching = new AbortController();
    // The list writes its height down as soon as a row has grown; told of its size, we would be a frame late.
    const keepEnd = () => {
      this.lastHeight = this.container?.scrollHeight ?? 0;
      if (this.isFollowing) this.scrollToBottom();
    };
    const growth = new MutationObserver(keepEnd);
    growth.observe(content, { attributeFilter: ['style'] });
    // What is typed below takes more lines.
    const room = new ResizeObserver(keepEnd);
    if (this.container) room.observe(this.container);
    // Ahead of the list, which may answer a scroll with a new height.
    this.container?.addEventListener('scroll', () => this.noteScroll(), {
      capture: true,
      signal: watching.signal,
    });
    // What a tap unfolds stays under the finger.
    const stopFollowing = () => {
      this.isFollowing = false;
    };
    this.container?.addEventListener('click', stopFollowing, { capture: true, signal: watching.signal });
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
      room.disconnect();
    };
  }

  /** Gives the function that calls it off. */
  position(lastIndex: number): () => void {
    if (!this.hasFewMessages) {
      // Past the last row: the list keeps to this place while it measures, and there is a margin under the row.
      this.list?.scrollToIndex(lastIndex, { align: 'end', offset: window.innerHeight });
      this.goToBottom();
    }
    const timer = setTimeout(() => {
      this.isPositioned = true;
    }, 600);
    return () => clearTimeout(timer);
  }

  /** Keeps the end in view, for somebody who is there. */
  follow(): void {
    this.isFollowing = this.isNearBottom;
    if (this.isFollowing) requestAnimationFrame(() => this.scrollToBottom());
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
    // Of a tap in a box nothing is known here but that the box has the focus: it may hold the field that is typed in.
    if (this.isNearBottom && !(document.activeElement instanceof HTMLIFrameElement))
      this.container?.scrollTo({ top: this.container.scrollHeight });
  }

  private noteScroll(): void {
    if (!this.container) return;
    const { scrollTop, scrollHeight, clientHeight } = this.container;
    const rest = scrollHeight - scrollTop - clientHeight;
    // Only the user leaves the end: never a reply that has just grown by a large piece, nor rows above that shrink.
    const hasUserGoneUp = scrollTop < this.lastTop && scrollHeight === this.lastHeight && rest > 1;
    if (hasUserGoneUp || rest <= 1) this.isFollowing = !hasUserGoneUp;
    if (hasUserGoneUp || rest < NEAR_BOTTOM) this.isNearBottom = rest < NEAR_BOTTOM;
    this.lastHeight = scrollHeight;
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

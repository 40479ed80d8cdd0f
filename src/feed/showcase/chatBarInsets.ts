/** Where a card's overlays stand above the chat button, also while a keyboard moves it. All from the feed's lower edge. */
export interface ChatBarInsets {
  /** The upper edge of the button's row. */
  top: number;
  /** The lowest that it has been: its place at rest. */
  fixed: number;
  /** The highest since it has left that place. */
  peak: number;
}

const CONTENT_GAP = 10;
/** The height of a card's row of names and buttons, which makes way for a keyboard. */
const RESTING_GAP = 76;
const RAISED_GAP = 14;

export function measureChatBar(before: ChatBarInsets | undefined, top: number): ChatBarInsets {
  const fixed = Math.min(before?.fixed ?? top, top);
  return { top, fixed, peak: top > fixed ? Math.max(before?.peak ?? top, top) : fixed };
}

export const isShowcaseKeyboardRaised = (insets?: ChatBarInsets): boolean =>
  !!insets && insets.top > insets.fixed;

export const getShowcaseContentBottomInset = (insets?: ChatBarInsets): number =>
  Math.max((insets?.top ?? 0) - CONTENT_GAP, 0);

/** It grows back while the keyboard sinks. */
export function getShowcaseOverlayGap(insets?: ChatBarInsets): number {
  if (!insets || !isShowcaseKeyboardRaised(insets)) return RESTING_GAP;
  const sunk = (insets.peak - insets.top) / (insets.peak - insets.fixed);
  return Math.round(RAISED_GAP + (RESTING_GAP - RAISED_GAP) * sunk);
}

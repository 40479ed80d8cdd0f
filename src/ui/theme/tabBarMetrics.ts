import { s } from './ScaledSheet';

/** The tab bar itself, which is the same on every phone. */
export const TAB_BAR_HEIGHT = 52;

/** What screens keep free for the bar; on a narrow phone not less than the bar takes. */
export const FLOATING_TAB_BAR_HEIGHT = Math.max(s(52), TAB_BAR_HEIGHT);
export const FLOATING_TAB_BAR_BOTTOM_OFFSET = 16;
export const FLOATING_TAB_BAR_HORIZONTAL_MARGIN = s(12);
export const FLOATING_TAB_BAR_RADIUS = s(28);
export const FLOATING_TAB_BAR_CONTENT_PADDING = s(6);

export const getFloatingTabBarBottom = (safeBottom: number): number =>
  safeBottom + FLOATING_TAB_BAR_BOTTOM_OFFSET;

export const getFloatingTabBarTotalOffset = (safeBottom: number): number =>
  getFloatingTabBarBottom(safeBottom) + FLOATING_TAB_BAR_HEIGHT;

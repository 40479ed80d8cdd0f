import { getAppWindow } from '#/platform/drawing/appWindow';

const { width } = getAppWindow();

/** The width of a card's place, and the step in which the carousel comes to rest. */
export const ROLE_CARD_SNAP_INTERVAL = width / 2;
/** Lets the first and the last card stand in the middle. */
export const SIDE_PADDING = (width - ROLE_CARD_SNAP_INTERVAL) / 2;
export const CAPTION_WIDTH = 0.72 * width;

export function getRoleCardIndexFromOffset(offsetX: number, itemCount: number): number {
  'worklet';
  return Math.max(0, Math.min(Math.round(offsetX / ROLE_CARD_SNAP_INTERVAL), itemCount - 1));
}

/** 1 for the card in the middle, 0 for one that is a whole place away. */
export function closenessOf(index: number, offsetX: number): number {
  'worklet';
  return Math.max(0, 1 - Math.abs(offsetX / ROLE_CARD_SNAP_INTERVAL - index));
}

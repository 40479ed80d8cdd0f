import { useAppWindow } from '#/platform/drawing/appWindow';

/** The width of a card's place, and the step in which the carousel comes to rest. */
export const useCardStep = (): number => useAppWindow().width / 2;

export function getRoleCardIndexFromOffset(offsetX: number, step: number, itemCount: number): number {
  'worklet';
  return Math.max(0, Math.min(Math.round(offsetX / step), itemCount - 1));
}

/** 1 for the card in the middle, 0 for one that is a whole place away. */
export function closenessOf(index: number, offsetX: number, step: number): number {
  'worklet';
  return Math.max(0, 1 - Math.abs(offsetX / step - index));
}

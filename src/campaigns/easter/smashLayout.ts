import type { WindowSize } from '#/platform/drawing/appWindow';
import { s } from '#/ui/theme/ScaledSheet';

/** The canvas of every animation of the smash. */
export const STAGE_ASPECT = 750 / 1624;

const TABLET_FROM = 768;
const ROOM_FOR_BUTTON = 84;

/** The stage fills a phone, and stands in the middle of a tablet. `at` gives a size of the design on it. */
export function createLayoutMetrics(
  { width, height }: WindowSize,
  { top, bottom }: { top: number; bottom: number },
) {
  if (Math.min(width, height) < TABLET_FROM) {
    return {
      stage: { left: 0, top: 0, width, height, borderRadius: 0 },
      at: s,
      resultButtonTop: Math.min(top + s(620), height - bottom - ROOM_FOR_BUTTON),
    };
  }
  const stageWidth = Math.min(
    Math.max(280, Math.min(width - 48, 460)),
    Math.max(480, height - top - bottom - 48) * STAGE_ASPECT,
  );
  const stageHeight = stageWidth / STAGE_ASPECT;
  const at = (size: number) => (size * stageWidth) / 375;
  return {
    stage: {
      left: (width - stageWidth) / 2,
      top: Math.max(top + 24, (height - stageHeight) / 2),
      width: stageWidth,
      height: stageHeight,
      borderRadius: 28,
    },
    at,
    resultButtonTop: Math.min(stageHeight - ROOM_FOR_BUTTON, at(620)),
  };
}

export type EggSmashLayoutMetrics = ReturnType<typeof createLayoutMetrics>;

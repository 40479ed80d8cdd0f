export const COLUMNS = 3;
export const TILE_GAP = 1;

const ASPECT_RATIO = 0.6;

export function tileSize(windowWidth: number) {
  const width = (windowWidth - (COLUMNS - 1) * TILE_GAP) / COLUMNS;
  return { width, height: Math.round(width / ASPECT_RATIO) };
}

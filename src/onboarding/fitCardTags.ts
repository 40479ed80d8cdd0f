const GAP = 8;
const ARROW = 28 + GAP;

/** A guess from the text alone, so that a card is drawn in one go. */
export const estimateTagPillWidth = (label: string): number =>
  Math.min(140, Math.max(40, 7 * label.length + 16));

/** How many of a card's tags one line shows; when it is not all, an arrow stands after them. */
export function fitCardTags(labels: string[], cardWidth: number): number {
  const row = Math.max(120, cardWidth - 24);
  const fitting = (space: number) => {
    let used = -GAP;
    const first = labels.findIndex((label) => {
      used += GAP + estimateTagPillWidth(label);
      return used > space;
    });
    return first < 0 ? labels.length : first;
  };
  return fitting(row) === labels.length ? labels.length : Math.max(1, fitting(row - ARROW));
}

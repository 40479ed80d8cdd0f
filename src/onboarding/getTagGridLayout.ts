/** The flow's side margin. */
export const MARGIN = 32;

/** Sizes of the two columns of tag cards in a window of the given width. */
export function getTagGridLayout(windowWidth: number) {
  const contentWidth = Math.max(280, windowWidth - 2 * MARGIN);
  const gap = Math.max(8, Math.round((11 * contentWidth) / 311));
  const cardWidth = (contentWidth - gap) / 2;
  const cardHeight = (cardWidth * 191) / 150;
  return {
    contentWidth,
    gap,
    cardWidth,
    cardHeight,
    /** The band behind the name. */
    overlayHeight: (cardHeight * 40) / 191,
    sideInset: (cardWidth * 12) / 150,
    bottomInset: (cardHeight * 10) / 191,
  };
}

export type TagGridLayout = ReturnType<typeof getTagGridLayout>;

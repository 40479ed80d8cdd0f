import { StyleSheet } from 'react-native';
import { s } from '#/ui/theme/ScaledSheet';

/** Between two cards, across and down. */
export const CARD_GAP = 1;
/** With half a gap on each side of a card this leaves 2 points at the edges of the screen. */
export const FEED_PADDING = 1.5;

const CARD_HEIGHT = s(310);

/** Every card of the feed, banners included, is as high, so that the list never has to measure one. */
export const ROW_HEIGHT = CARD_HEIGHT + CARD_GAP;

export const { card: cardStyle } = StyleSheet.create({
  card: { height: CARD_HEIGHT, marginBottom: CARD_GAP, borderRadius: s(4) },
});

import { useDeferredValue } from 'react';
import { type GestureResponderHandlers, StyleSheet, View } from 'react-native';
import { useModule } from '#/lib/useModule';
import { useWhenIdle } from '#/lib/useWhenIdle';
import { Loading } from '#/ui/loading/Loading';
import { colors } from '#/ui/theme/colors';
import type { Series } from './composeFeed';
import { cardStyle } from './feedLayout';

const loadCarousel = () => import('#/campaigns/banners/CardBanner');

interface Props {
  series: Series;
  /** Keep sideways moves from the feed around it. */
  touchHandlers: Partial<GestureResponderHandlers>;
}

/** The place of the campaigns' banners. The characters around it come first. */
export function BannerSlot({ series, touchHandlers }: Props) {
  // Drawn between the frames, as the cards are.
  const carousel = useDeferredValue(useModule(useWhenIdle(true), loadCarousel));
  return (
    <View style={[cardStyle, styles.slot]} {...touchHandlers}>
      {carousel ? <carousel.CardBanner fromScreen={series} /> : <Loading />}
    </View>
  );
}

const styles = StyleSheet.create({
  slot: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden', backgroundColor: colors.shade },
});

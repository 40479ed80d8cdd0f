import { StyleSheet } from 'react-native';
import { AnimatedCoverMedia } from '#/media/AnimatedCoverMedia';
import { transformImage } from '#/media/transformImage';
import { VerticalGradient } from '#/platform/drawing/VerticalGradient';

interface CoverProps {
  id: string;
  imageUrl: string;
  animatedImageUrl?: string;
  onDisplayReady?: () => void;
}

const clear = 'rgba(0,0,0,0)';

/** A dark strip at the top, and the lower half darker and darker. */
const shade = {
  colors: ['rgba(0,0,0,0.5)', clear, clear, 'black'],
  locations: [0, 32 / 310, 0.5, 1],
} as const;

/** Fills a card with its picture, darkened where texts stand on it. */
export function CardCover({ id, imageUrl, animatedImageUrl, onDisplayReady }: CoverProps) {
  return (
    <>
      <AnimatedCoverMedia
        imageUrl={imageUrl}
        animatedImageUrl={animatedImageUrl}
        transformUrl={transformImage}
        recyclingKey={id}
        style={StyleSheet.absoluteFill}
        onDisplayReady={onDisplayReady}
      />
      <VerticalGradient {...shade} />
    </>
  );
}

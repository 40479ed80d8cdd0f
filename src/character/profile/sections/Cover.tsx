import type { StyleProp, ViewStyle } from 'react-native';
import { AnimatedCoverMedia } from '#/media/AnimatedCoverMedia';
import { DEFAULT_CHARACTER_LIST_IMAGE_WIDTH, transformImage } from '#/media/transformImage';
import type { CharacterInfo } from '#/net/types';

const asInLists = (url: string) => transformImage(url, DEFAULT_CHARACTER_LIST_IMAGE_WIDTH);

export const Cover = ({ of, style }: { of: CharacterInfo; style: StyleProp<ViewStyle> }) => (
  <AnimatedCoverMedia
    imageUrl={of.image_url}
    animatedImageUrl={of.animated_image_url}
    transformUrl={asInLists}
    style={[{ overflow: 'hidden' }, style]}
  />
);

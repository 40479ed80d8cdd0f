import { Image, type ImageStyle, type StyleProp } from 'react-native';

export interface CapturedPictureProps {
  /** Its address, or a picture that comes with the app. */
  source: string | number;
  blurRadius?: number;
  onLoad?: () => void;
  onError?: () => void;
  style?: StyleProp<ImageStyle>;
}

/**
 * A picture on a card that `captureView` captures. Other pictures may stand in the graphics memory, from which
 * Android draws onto the screen alone.
 */
export const CapturedPicture = ({ source, ...picture }: CapturedPictureProps) => (
  <Image source={typeof source === 'string' ? { uri: source } : source} fadeDuration={0} {...picture} />
);

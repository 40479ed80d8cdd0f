import { Image, type ImageStyle, type StyleProp } from 'react-native';
import { useAwaitedPicture } from './awaitedPictures';

export interface CapturedPictureProps {
  /** Its address, or a picture that comes with the app. */
  source: string | number;
  blurRadius?: number;
  style?: StyleProp<ImageStyle>;
}

/**
 * A picture on a card that `captureView` captures. Other pictures may stand in the graphics memory, from which
 * Android draws onto the screen alone.
 */
export function CapturedPicture({ source, ...picture }: CapturedPictureProps) {
  const settle = useAwaitedPicture();
  return (
    <Image
      source={typeof source === 'string' ? { uri: source } : source}
      fadeDuration={0}
      onLoad={settle}
      onError={settle}
      {...picture}
    />
  );
}

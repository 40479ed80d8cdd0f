import { Image } from 'expo-image';
import { useAwaitedPicture } from './awaitedPictures';
import type { CapturedPictureProps } from './CapturedPicture';

/** Loaded also where nobody sees it. */
export function CapturedPicture(picture: CapturedPictureProps) {
  const settle = useAwaitedPicture();
  return <Image loading="eager" onLoad={settle} onError={settle} {...picture} />;
}

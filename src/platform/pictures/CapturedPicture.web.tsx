import { Image } from 'expo-image';
import type { CapturedPictureProps } from './CapturedPicture';

/** Loaded also where nobody sees it. */
export const CapturedPicture = (picture: CapturedPictureProps) => <Image loading="eager" {...picture} />;

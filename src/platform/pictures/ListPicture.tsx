import { Image } from 'expo-image';
import { StyleSheet } from 'react-native';
import { pictureSource } from './pictureSource';

export interface ListPictureProps {
  uri: string;
  /** Of the list's row: when it changes, the old picture goes at once. */
  recyclingKey?: string;
  contentFit?: 'cover' | 'contain' | 'fill';
  /** It is seen, or will never be. */
  onLoadEnd?: () => void;
}

/** A still picture that fills its parent. Lists draw it while they scroll, so it does no more than that. */
export function ListPicture({ uri, ...picture }: ListPictureProps) {
  return (
    <Image
      source={pictureSource(uri)}
      cachePolicy="memory-disk"
      style={StyleSheet.absoluteFill}
      {...picture}
    />
  );
}

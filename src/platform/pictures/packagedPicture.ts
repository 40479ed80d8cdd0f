import { Asset } from 'expo-asset';
import { File } from 'expo-file-system';
import type { ImageSourcePropType } from 'react-native';

/** A PNG that comes with the app, as a "data:" address. */
export async function toDomAssetUri(picture: ImageSourcePropType): Promise<string> {
  // A release keeps its pictures as resources, which count as downloaded and are no files. Asked for by their
  // address, they are copied into one.
  const { localUri } = await Asset.fromURI(Asset.fromModule(picture as number).uri).downloadAsync();
  return `data:image/png;base64,${await new File(localUri!).base64()}`;
}

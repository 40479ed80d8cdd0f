import { Asset } from 'expo-asset';
import type { ImageSourcePropType } from 'react-native';

export async function toDomAssetUri(picture: ImageSourcePropType): Promise<string> {
  const answer = await fetch(Asset.fromModule(picture as number).uri);
  if (!answer.ok) throw new Error(`The picture was refused with ${answer.status}`);
  const bytes = new Uint8Array(await answer.arrayBuffer());
  return `data:image/png;base64,${btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''))}`;
}

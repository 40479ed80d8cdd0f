import { getDocumentAsync } from 'expo-document-picker';

export interface PickedTextFile {
  uri: string;
  name: string;
  mimeType?: string;
  /** In bytes. */
  size?: number;
}

/** A file that the user takes for plain text, copied into the app's cache; nothing when they cancel. */
export async function pickTextFile(): Promise<PickedTextFile | undefined> {
  const { assets } = await getDocumentAsync({
    type: 'text/plain',
    copyToCacheDirectory: true,
    base64: false,
  });
  return assets?.[0];
}

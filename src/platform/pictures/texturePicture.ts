import { File } from 'expo-file-system';
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { findCachedPicture } from './pictureCache';

/** A picture in the form in which a GL context takes it. */
export interface TexturePicture {
  source: TexImageSource;
  width: number;
  height: number;
  /** For when the context has it. */
  release(): void;
}

export const canDrawTextures = (): boolean => true;

/** The phone's context reads only local JPEG and PNG files, so the picture is written as one. */
export async function loadTexturePicture(url: string): Promise<TexturePicture> {
  const context = ImageManipulator.manipulate((await findCachedPicture(url)) ?? url);
  const picture = await context.renderAsync();
  const { uri, width, height } = await picture.saveAsync({ format: SaveFormat.JPEG, compress: 0.95 });
  picture.release();
  context.release();
  const source = { localUri: uri } as unknown as TexImageSource;
  return { source, width, height, release: () => new File(uri).delete() };
}

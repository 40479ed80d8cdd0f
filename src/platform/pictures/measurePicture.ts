import { ImageManipulator } from 'expo-image-manipulator';

/** The size of a local picture in pixels, as it stands when it is upright. */
export async function measurePicture(uri: string): Promise<{ width: number; height: number }> {
  const context = ImageManipulator.manipulate(uri);
  try {
    const picture = await context.renderAsync();
    const { width, height } = picture;
    picture.release();
    return { width, height };
  } finally {
    context.release();
  }
}

/** Loads a picture and gives it as a JPEG of exactly this size, in base64 text. */
export async function pictureToBase64(url: string, width: number, height: number): Promise<string> {
  const { ImageManipulator, SaveFormat } = await import('expo-image-manipulator');
  const picture = await ImageManipulator.manipulate(url).resize({ width, height }).renderAsync();
  const { base64 } = await picture.saveAsync({ format: SaveFormat.JPEG, compress: 0.8, base64: true });
  return base64 ?? '';
}

/** Loads a picture and gives its middle as a square JPEG, in base64 text. */
export async function pictureToBase64(url: string, side: number): Promise<string> {
  const { ImageManipulator, SaveFormat } = await import('expo-image-manipulator');
  const whole = await ImageManipulator.manipulate(url).renderAsync();
  const size = Math.min(whole.width, whole.height);
  const originX = Math.floor((whole.width - size) / 2);
  const originY = Math.floor((whole.height - size) / 2);
  const picture = await ImageManipulator.manipulate(whole)
    .crop({ originX, originY, width: size, height: size })
    .resize({ width: side, height: side })
    .renderAsync();
  const { base64 } = await picture.saveAsync({ format: SaveFormat.JPEG, compress: 0.8, base64: true });
  return base64 ?? '';
}

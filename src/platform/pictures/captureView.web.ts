import type { View } from 'react-native';

const SCALE = 3;

/** The phone's library has a browser side, but that knows neither `object-fit` nor blur. */
export async function captureView(view: View): Promise<string> {
  const { domToBlob } = await import('modern-screenshot');
  const picture = await domToBlob(view as unknown as HTMLElement, { scale: SCALE, timeout: 5000 });
  return URL.createObjectURL(picture);
}

export const releaseCapture = (uri: string): void => URL.revokeObjectURL(uri);

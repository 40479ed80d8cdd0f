import { PixelRatio, type View } from 'react-native';
import { captureRef } from 'react-native-view-shot';
import { measureInAppWindow, type WindowSize } from '#/platform/drawing/appWindow';

/** Pixels for each point: with fewer, nobody could read a small QR code. */
const SCALE = 3;

/** A view as a PNG in a temporary file; gives its address. The view must be `collapsable={false}`. */
export async function captureView(view: View): Promise<string> {
  if (PixelRatio.get() >= SCALE) return captureRef(view, { format: 'png', quality: 1 });
  const { width, height } = await new Promise<WindowSize>((resolve) => measureInAppWindow(view, resolve));
  const size = { width: Math.round(width * SCALE), height: Math.round(height * SCALE) };
  return captureRef(view, { format: 'png', quality: 1, ...size });
}

/** The capture is no longer needed. */
export { releaseCapture } from 'react-native-view-shot';

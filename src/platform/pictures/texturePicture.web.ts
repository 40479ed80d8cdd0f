import type { TexturePicture } from './texturePicture';

let hasWebGl: boolean | undefined;

/** The GL view throws in a browser without WebGL. */
export function canDrawTextures(): boolean {
  if (hasWebGl === undefined) {
    const gl = document.createElement('canvas').getContext('webgl');
    gl?.getExtension('WEBGL_lose_context')?.loseContext();
    hasWebGl = !!gl;
  }
  return hasWebGl;
}

export async function loadTexturePicture(url: string): Promise<TexturePicture> {
  const image = new Image();
  image.crossOrigin = 'anonymous';
  image.src = url;
  await image.decode();
  return { source: image, width: image.naturalWidth, height: image.naturalHeight, release() {} };
}

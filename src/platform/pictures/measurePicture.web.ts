/** Not through the manipulator, which would write a whole photo anew to tell its size. */
export function measurePicture(uri: string): Promise<{ width: number; height: number }> {
  return new Promise((resolve, reject) => {
    const picture = new Image();
    // As the manipulator asks for it: else a copy from the browser's cache may be refused to it.
    picture.crossOrigin = 'anonymous';
    picture.onload = () => resolve({ width: picture.naturalWidth, height: picture.naturalHeight });
    picture.onerror = () => reject(new Error('The picture could not be read'));
    picture.src = uri;
  });
}

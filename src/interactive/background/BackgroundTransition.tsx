import { GLView } from 'expo-gl';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppWindow } from '#/platform/drawing/appWindow';
import { canDrawTextures } from '#/platform/pictures/texturePicture';
import { Painter } from './Painter';
import { Slideshow } from './Slideshow';

/** The scene's picture, moving and blending into the next. Where it draws nothing, what lies under it shows. */
export function BackgroundTransition({ imageUrl }: { imageUrl: string }) {
  const { width, height } = useAppWindow();
  // A canvas that changes its size is emptied.
  return canDrawTextures() ? <Canvas key={`${width}x${height}`} imageUrl={imageUrl} /> : null;
}

function Canvas({ imageUrl }: { imageUrl: string }) {
  const [slideshow, setSlideshow] = useState<Slideshow>();
  const [isLost, setIsLost] = useState(false);
  useEffect(() => void slideshow?.show(imageUrl), [slideshow, imageUrl]);
  useEffect(() => () => slideshow?.stop(), [slideshow]);

  // Only browsers tell of a loss, so the library's types leave it out.
  const loss = {
    onContextLost() {
      setSlideshow(undefined);
      setIsLost(true);
    },
  };
  if (isLost) return null;
  return (
    <View style={styles.layer}>
      <GLView
        {...loss}
        onContextCreate={(gl) => setSlideshow(new Slideshow(new Painter(gl)))}
        style={styles.canvas}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', inset: 0, pointerEvents: 'none' },
  canvas: { flex: 1 },
});

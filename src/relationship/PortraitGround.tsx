import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { transformImageAuto } from '#/media/transformImage';

/** The character's picture, blurred and darkened, behind a page. */
export function PortraitGround({ characterId, darkness }: { characterId: string; darkness: number }) {
  const imageUrl = useStore(getChatPreloadCache(characterId), (state) => state.imageUrl);
  if (!imageUrl) return null;
  return (
    <View style={styles.ground}>
      <Image source={transformImageAuto(imageUrl)} blurRadius={30} priority="high" style={styles.picture} />
      <View style={[StyleSheet.absoluteFill, { backgroundColor: `rgba(0, 0, 0, ${darkness})` }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none' },
  // A blurred picture frays at its edges.
  picture: { position: 'absolute', inset: -60 },
});

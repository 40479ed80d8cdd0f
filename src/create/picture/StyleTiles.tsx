import { Image } from 'expo-image';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { formStyles } from '#/create/pieces/formStyles';
import type { ImageStyle } from '#/create/types';
import { usePageStore } from '#/create/useCreatePage';
import { useFields } from '#/lib/useFields';
import { colors } from '#/ui/theme/colors';
import { useImageStyle } from './useImageStyle';

const CHOSEN = '#FF8A00';

/** The styles of a generation in two rows. A second tap takes the choice back. */
export function StyleTiles() {
  const { imgStyleData = [] } = useImageStyle();
  const { imgStyleKey, setImgStyleKey } = useFields(usePageStore(), 'imgStyleKey', 'setImgStyleKey');
  const half = Math.ceil(imgStyleData.length / 2);

  const row = (entries: ImageStyle[]) => (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.row}>
      {entries.map(({ id, name, url }) => {
        const isChosen = id === imgStyleKey;
        return (
          <Pressable
            key={id}
            role="radio"
            aria-checked={isChosen}
            onPress={() => setImgStyleKey(isChosen ? null : id)}
            style={styles.tile}
          >
            <View style={[styles.frame, isChosen && { borderColor: CHOSEN }]}>
              <Image source={{ uri: url }} contentPosition={{ top: '25%' }} style={styles.sample} alt="" />
            </View>
            <Text numberOfLines={1} style={[formStyles.hint, isChosen && { color: CHOSEN }]}>
              {name}
            </Text>
          </Pressable>
        );
      })}
    </ScrollView>
  );

  return (
    <View style={styles.rows}>
      {row(imgStyleData.slice(0, half))}
      {row(imgStyleData.slice(half))}
    </View>
  );
}

const styles = StyleSheet.create({
  rows: { gap: 8, marginHorizontal: -16 },
  row: { gap: 6, paddingHorizontal: 14 },
  tile: { width: 84, gap: 2 },
  frame: { borderWidth: 2, borderColor: 'transparent', borderRadius: 12 },
  sample: { width: 80, height: 80, borderRadius: 10, backgroundColor: colors.surface },
});

import { Image } from 'expo-image';
import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { RoundButton } from '#/create/pieces/RoundButton';
import type { GeneratedImage } from '#/create/types';
import { usePageStore } from '#/create/useCreatePage';
import { useTranslation } from '#/i18n/useTranslation';
import { useFields } from '#/lib/useFields';
import { transformImage } from '#/media/transformImage';
import { WexlyCheckBox } from '#/ui/controls/WexlyCheckBox';
import { Loading } from '#/ui/loading/Loading';
import { colors } from '#/ui/theme/colors';

interface Props {
  item?: GeneratedImage;
  index: number;
  onPreview: (item: GeneratedImage) => void;
  handleSubmitFeedback: (item: GeneratedImage) => void;
}

/** One of the four cells. Without a picture it spins only while one may still come. */
export function GeneratedImageItem({ item, index, onPreview, handleSubmitFeedback }: Props) {
  const { t } = useTranslation();
  const { selectedKey, setSelectedKey, aiGenerating } = useFields(
    usePageStore(),
    'selectedKey',
    'setSelectedKey',
    'aiGenerating',
  );
  const [arrivedKey, setArrivedKey] = useState('');
  if (!item) return <View style={styles.cell}>{aiGenerating && <Loading size={30} />}</View>;
  const isTicked = item.image_uri === selectedKey;
  return (
    <View style={styles.cell}>
      {arrivedKey !== item.image_uri && <Loading size={30} />}
      <Pressable
        role="button"
        aria-label={t('Preview')}
        onPress={() => onPreview(item)}
        style={StyleSheet.absoluteFill}
      >
        <Image
          source={{ uri: transformImage(item.image_url, 400) }}
          onLoadEnd={() => setArrivedKey(item.image_uri)}
          style={StyleSheet.absoluteFill}
          alt=""
        />
      </Pressable>
      <RoundButton
        icon={TriangleAlert}
        label={t('Report Image')}
        size={29}
        onPress={() => handleSubmitFeedback(item)}
        style={styles.report}
      />
      <Pressable
        role="radio"
        aria-label={String(index + 1)}
        aria-checked={isTicked}
        onPress={() => setSelectedKey(item.image_uri)}
        style={styles.tick}
      >
        <WexlyCheckBox checked={isTicked} size={24} style={styles.box} />
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  cell: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.surface },
  report: { position: 'absolute', top: 10, right: 10 },
  tick: { position: 'absolute', right: 0, bottom: 0, padding: 10, paddingTop: 20, paddingLeft: 20 },
  box: { borderRadius: 12, backgroundColor: colors.shade },
});

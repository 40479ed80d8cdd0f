import ArrowLeftRight from 'lucide-react-native/icons/arrow-left-right';
import Upload from 'lucide-react-native/icons/upload';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated';
import { useTranslation } from '#/i18n/useTranslation';
import { Icon } from '#/ui/icons/Icon';
import { Loading } from '#/ui/loading/Loading';
import { colors } from '#/ui/theme/colors';
import { Tile, tileMask } from './Tile';
import type { BackgroundUploadFile } from './useBackgroundUpload';

interface Props {
  /** The picture that the chat has already. */
  url: string | null;
  file?: BackgroundUploadFile;
  isSelected: boolean;
  onPress: () => void;
  onExchange: () => void;
  onRetry: () => void;
}

/** The tile of the user's own picture. */
export function CustomPreview({ url, file, isSelected, onPress, onExchange, onRetry }: Props) {
  const { t } = useTranslation();
  const preview = file?.localUri ?? url;
  const isUploading = file?.status === 'uploading';
  return (
    <>
      <View>
        <Tile label={t('Upload')} picture={preview} isSelected={isSelected} onPress={onPress}>
          {!preview && <Icon icon={Upload} />}
          {!preview && <Text style={styles.text}>{t('Upload')}</Text>}
          {isUploading && (
            <View style={tileMask}>
              <Loading />
              <Text style={styles.text}>{file.progress}%</Text>
            </View>
          )}
        </Tile>
        {file?.status === 'error' && (
          <Animated.View entering={FadeIn} exiting={FadeOut} style={StyleSheet.absoluteFill}>
            <Pressable role="button" onPress={onRetry} style={tileMask}>
              <Text style={styles.text}>{t('Failed')}</Text>
              <View style={styles.pill}>
                <Text style={styles.text}>{t('Tap to retry')}</Text>
              </View>
            </Pressable>
          </Animated.View>
        )}
      </View>
      {!!preview && (
        <Pressable role="button" onPress={onExchange} hitSlop={6} style={[styles.pill, styles.exchange]}>
          <Icon icon={ArrowLeftRight} size={14} />
          <Text style={styles.text}>{t(isUploading ? 'Uploading' : 'Exchange')}</Text>
        </Pressable>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  text: { flexShrink: 1, fontSize: 12, textAlign: 'center', color: colors.text },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    paddingHorizontal: 8,
    paddingVertical: 6,
    borderRadius: 16,
    backgroundColor: colors.surfaceBright,
  },
  exchange: { marginTop: 8 },
});

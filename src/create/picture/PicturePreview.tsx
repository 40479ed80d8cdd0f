import { Image } from 'expo-image';
import X from 'lucide-react-native/icons/x';
import { useState } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { formStyles } from '#/create/pieces/formStyles';
import { RoundButton } from '#/create/pieces/RoundButton';
import { useTranslation } from '#/i18n/useTranslation';
import { useLinger } from '#/lib/useLinger';
import { ModalWindow } from '#/ui/overlays/ModalWindow';
import { colors } from '#/ui/theme/colors';

/** A picture over the whole screen, for as long as there is an address. */
export function PicturePreview({ uri, onClose }: { uri: string; onClose: () => void }) {
  const { t } = useTranslation();
  if (!useLinger(!!uri, 300)) return null;
  return (
    <ModalWindow open={!!uri} onRequestClose={onClose} aria-label={t('Preview')}>
      <Pressable role="button" aria-label={t('Close')} onPress={onClose} style={styles.window}>
        <Image source={{ uri }} contentFit="contain" style={formStyles.fill} alt="" />
      </Pressable>
    </ModalWindow>
  );
}

interface Props {
  uri: string;
  onRemove: () => void;
  style: StyleProp<ViewStyle>;
  removeStyle?: StyleProp<ViewStyle>;
}

/** A picked picture in small: a tap shows it whole, its button removes it. */
export function PickedThumbnail({ uri, onRemove, style, removeStyle = formStyles.topRight }: Props) {
  const { t } = useTranslation();
  const [isWhole, setIsWhole] = useState(false);
  return (
    <View>
      <Pressable
        role="button"
        aria-label={t('Preview')}
        onPress={() => setIsWhole(true)}
        style={[styles.thumbnail, style]}
      >
        <Image source={{ uri }} style={formStyles.fill} alt="" />
      </Pressable>
      <RoundButton icon={X} label={t('Remove')} onPress={onRemove} style={removeStyle} />
      <PicturePreview uri={isWhole ? uri : ''} onClose={() => setIsWhole(false)} />
    </View>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1, backgroundColor: colors.scrimDense },
  thumbnail: { overflow: 'hidden' },
});

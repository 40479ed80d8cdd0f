import { useNavigation } from '@react-navigation/native';
import { Image } from 'expo-image';
import ImageUp from 'lucide-react-native/icons/image-up';
import Pencil from 'lucide-react-native/icons/pencil';
import Trash from 'lucide-react-native/icons/trash-2';
import { Pressable, Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { IconButton } from '#/ui/controls/IconButton';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';

export function PictureBox({ address, onRemove }: { address: string; onRemove: () => void }) {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const choose = () =>
    navigation.navigate('CreateStack', { screen: 'Create', params: { isEdit: '', from: 'role_card' } });

  if (!address) {
    return (
      <Pressable role="button" onPress={choose} style={[styles.box, styles.empty]}>
        <Icon icon={ImageUp} size={s(28)} color={colors.textSecondary} />
        <Text style={textStyles.body}>{t('Upload Avatar')}</Text>
        <Text style={styles.hint}>{t('Add a profile photo for a better experience')}</Text>
      </Pressable>
    );
  }
  return (
    <View style={styles.frame}>
      <Image source={address} accessibilityLabel={t('Avatar')} style={styles.box} />
      <View style={styles.buttons}>
        <IconButton icon={Pencil} label={t('Change')} size={s(28)} onPress={choose} />
        <IconButton icon={Trash} label={t('Delete')} size={s(28)} onPress={onRemove} />
      </View>
    </View>
  );
}

const styles = ScaledSheet.create({
  frame: { alignSelf: 'center', paddingHorizontal: 40 },
  box: { width: 138, height: 200, alignSelf: 'center', borderRadius: 12, backgroundColor: colors.surface },
  empty: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    padding: 12,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.outline,
  },
  hint: { ...textStyles.caption, textAlign: 'center' },
  buttons: { position: 'absolute', right: 0, bottom: 0, gap: 14 },
});

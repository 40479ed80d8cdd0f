import { useNavigation } from '@react-navigation/native';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Clapperboard from 'lucide-react-native/icons/clapperboard';
import ImagePlus from 'lucide-react-native/icons/image-plus';
import Images from 'lucide-react-native/icons/images';
import { type ComponentProps, useEffect } from 'react';
import { Keyboard, Pressable, Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import type { ChatStackParamList, StackNavigation } from '#/navigation/routeTypes';
import { hapticsFeedbackLight } from '#/ui/controls/haptics';
import { WexlyCell } from '#/ui/controls/WexlyCell';
import { WexlySwitch } from '#/ui/controls/WexlySwitch';
import { Icon } from '#/ui/icons/Icon';
import { Loading } from '#/ui/loading/Loading';
import { WexlyAutoHeightDrawer } from '#/ui/overlays/WexlyAutoHeightDrawer';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import type { AutoMediaSwitch } from './useAutoMediaSwitch';

interface Props {
  characterId: string;
  images: AutoMediaSwitch;
  videos: AutoMediaSwitch;
  onClose: () => void;
}

export function LiveStudioDrawer({ characterId, images, videos, onClose }: Props) {
  const { t } = useTranslation();
  const navigation = useNavigation<StackNavigation<ChatStackParamList>>();
  useEffect(() => Keyboard.dismiss(), []);
  useEffect(() => navigation.addListener('blur', onClose), [navigation, onClose]);

  function openMoments() {
    hapticsFeedbackLight();
    onClose();
    navigation.navigate('Moments', { characterId });
  }

  return (
    <WexlyAutoHeightDrawer open title={t('Live Studio')} onClose={onClose}>
      <WexlyCell.Group style={styles.rows}>
        <MediaRow icon={Clapperboard} title={t('Auto-Create Videos')} control={videos} />
        <MediaRow icon={ImagePlus} title={t('Auto-Create Images')} control={images} />

        <Pressable role="button" onPress={openMoments} style={styles.row}>
          <Label icon={Images} title={t('My Moments')} />
          <Icon icon={ChevronRight} color={colors.textMuted} />
        </Pressable>
      </WexlyCell.Group>
    </WexlyAutoHeightDrawer>
  );
}

interface LabelProps {
  icon: ComponentProps<typeof Icon>['icon'];
  title: string;
}

const Label = ({ icon, title }: LabelProps) => (
  <>
    <View style={styles.icon}>
      <Icon icon={icon} size={s(18)} />
    </View>
    <Text style={styles.title}>{title}</Text>
  </>
);

const MediaRow = ({ control, ...label }: LabelProps & { control: AutoMediaSwitch }) => (
  <View style={styles.row}>
    <Label {...label} />
    {control.isBusy ? (
      <Loading size={24} />
    ) : (
      <WexlySwitch aria-label={label.title} value={control.isOn} onChange={control.toggle} />
    )}
  </View>
);

const styles = ScaledSheet.create({
  rows: { margin: 16, marginTop: 4 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 60, paddingHorizontal: 12 },
  icon: {
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    backgroundColor: colors.surfaceHigh,
  },
  title: { ...textStyles.label, flex: 1 },
});

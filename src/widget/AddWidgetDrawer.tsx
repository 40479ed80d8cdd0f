import { Image } from 'expo-image';
import X from 'lucide-react-native/icons/x';
import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { scheduleOnRN } from 'react-native-worklets';
import { useTranslation } from '#/i18n/useTranslation';
import { Blur } from '#/platform/drawing/Blur';
import { isAndroidWidgetSupported } from '#/platform/widget/widgetModule';
import { IconButton } from '#/ui/controls/IconButton';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { Backdrop } from '#/ui/overlays/Backdrop';
import { ModalWindow } from '#/ui/overlays/ModalWindow';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { WarmGradient } from '#/ui/theme/WarmGradient';
import { requestWidgetPin } from './requestWidgetPin';

interface Props {
  open: boolean;
  /** The owner clears `open`. */
  onClose: () => void;
}

const SPRING = { damping: 15, stiffness: 150, mass: 0.9 };
const HEIGHT = s(406);
/** The panel reaches this far below the screen, so that its spring never shows what lies under it. */
const BELOW_SCREEN = s(60);
const HIDDEN = s(520);

/** Invites the user to place the home-screen widget. */
export function AddWidgetDrawer({ open, onClose }: Props) {
  const { t } = useTranslation();
  const { bottom } = useSafeAreaInsets();
  const [drawn, setDrawn] = useState(open);
  if (open && !drawn) setDrawn(true);

  /** From 0, hidden, to 1, shown. */
  const position = useSharedValue(0);
  useEffect(() => {
    if (open) position.set(withSpring(1, SPRING));
    else {
      position.set(
        withSpring(0, SPRING, (finished) => {
          if (finished) scheduleOnRN(setDrawn, false);
        }),
      );
    }
  }, [open, position]);
  const slide = useAnimatedStyle(() => ({
    transform: [{ translateY: (1 - position.get()) * (HIDDEN + bottom) }],
  }));

  if (!isAndroidWidgetSupported) return null;
  return (
    <ModalWindow
      open={drawn}
      onRequestClose={onClose}
      animationType="none"
      aria-label={t('Add character to widget')}
    >
      <Backdrop onPress={onClose} />
      <Animated.View
        style={[styles.panel, { height: HEIGHT + bottom, bottom: -BELOW_SCREEN - bottom }, slide]}
      >
        <Blur intensity={25} />
        <WarmGradient opacity={0.9} />
        <View style={styles.content}>
          <Text role="heading" style={styles.title}>
            {t('Add character to widget')}
          </Text>
          <Text style={styles.text}>{t('See character updates anytime')}</Text>
          <Image
            source={require('#/assets/images/androidWidget.webp')}
            alt=""
            contentFit="contain"
            style={styles.picture}
          />
          <WexlyButton
            text={t('Add Now')}
            onPress={async () => {
              await requestWidgetPin();
              onClose();
            }}
            style={styles.button}
          />
        </View>
        <IconButton icon={X} label={t('Close')} onPress={onClose} style={styles.close} />
      </Animated.View>
    </ModalWindow>
  );
}

const styles = ScaledSheet.create({
  panel: {
    position: 'absolute',
    left: 0,
    right: 0,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    overflow: 'hidden',
  },
  close: { position: 'absolute', top: 6, right: 6 },
  content: { alignItems: 'center', paddingTop: 28, paddingHorizontal: 20 },
  title: { ...textStyles.title, textAlign: 'center' },
  text: { ...textStyles.secondary, marginTop: 6, textAlign: 'center' },
  picture: { width: 203, height: 158, marginTop: 10 },
  button: { width: '100%', marginTop: 18 },
});

import X from 'lucide-react-native/icons/x';
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated, { Easing } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTranslation } from '#/i18n/useTranslation';
import { useAppWindow } from '#/platform/drawing/appWindow';
import { useDialogFocus } from '#/platform/keyboard/useDialogFocus';
import { hapticsFeedbackLight } from '#/ui/controls/haptics';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import { WarmGradient } from '#/ui/theme/WarmGradient';
import { useBackHandler } from '#/ui/useBackHandler';
import { Backdrop } from './Backdrop';
import { Overlay } from './Overlay';
import { useDragDown } from './useDragDown';
import { type Slide, useSlide } from './useSlide';

interface WexlyAutoHeightDrawerProps {
  open: boolean;
  /** The user asked to close. Without it there is no close button, and nothing the user does closes. */
  onClose?: () => void;
  /** The close button was pressed; called first. */
  onBeforeClose?: () => void;
  /** The close button was pressed; called second. */
  onCloseButtonPress?: () => void;
  title?: string;
  /** In place of the close button's icon. */
  closeContent?: ReactNode;
  /** Dims what lies behind. */
  showOverlay?: boolean;
  portalHostName?: string;
  children?: ReactNode;
}

const timing = { duration: 280, easing: Easing.out(Easing.cubic) };

/** A drawer at the bottom of the whole app, as tall as what it holds. */
export function WexlyAutoHeightDrawer({
  open,
  onClose,
  portalHostName = 'BaseModal',
  ...panel
}: WexlyAutoHeightDrawerProps) {
  const slide = useSlide(open, useAppWindow().height, timing);
  const close =
    onClose &&
    (() => {
      slide.slideOut();
      onClose();
    });
  useBackHandler(open, () => close?.());
  return <Overlay host={portalHostName}>{open && <Panel {...panel} slide={slide} close={close} />}</Overlay>;
}

interface PanelProps extends Omit<WexlyAutoHeightDrawerProps, 'open' | 'onClose' | 'portalHostName'> {
  slide: Slide;
  close?: () => void;
}

function Panel({
  slide,
  close,
  onBeforeClose,
  onCloseButtonPress,
  title,
  closeContent,
  showOverlay = false,
  children,
}: PanelProps) {
  const { t } = useTranslation();
  const { bottom } = useSafeAreaInsets();
  const dialog = useDialogFocus(true);
  const drag = useDragDown(slide, (closing) => {
    if (closing && close) close();
    else slide.slideIn();
  });

  function pressCloseButton() {
    hapticsFeedbackLight();
    onBeforeClose?.();
    onCloseButtonPress?.();
    close?.();
  }

  return (
    <View ref={dialog} role="dialog" aria-modal aria-label={title} style={styles.layer}>
      <Backdrop color={showOverlay ? 'rgba(0, 0, 0, 0.5)' : undefined} onPress={close} />
      <Animated.View style={[styles.panel, slide.style]}>
        <WarmGradient />
        <View style={styles.header}>
          {title ? (
            <Text role="heading" numberOfLines={1} style={styles.title}>
              {title}
            </Text>
          ) : null}
          {close && (
            <Pressable
              role="button"
              aria-label={closeContent ? undefined : t('Close')}
              hitSlop={10}
              onPress={pressCloseButton}
              style={styles.close}
            >
              {closeContent ?? <Icon icon={X} />}
            </Pressable>
          )}
        </View>
        <GestureDetector gesture={drag} touchAction="pan-x">
          <View>{children}</View>
        </GestureDetector>
        <View style={{ height: bottom }} />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, zIndex: 1000, justifyContent: 'flex-end' },
  panel: { borderTopLeftRadius: 20, borderTopRightRadius: 20, overflow: 'hidden' },
  header: { height: 44, alignItems: 'center', justifyContent: 'center' },
  title: { marginHorizontal: 64, fontSize: 16, fontWeight: '600', textAlign: 'center', color: colors.text },
  close: {
    position: 'absolute',
    right: 16,
    minWidth: 32,
    minHeight: 32,
    alignItems: 'center',
    justifyContent: 'center',
  },
});

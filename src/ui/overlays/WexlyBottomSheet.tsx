import { type ReactNode, useEffect, useRef } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { TextKey } from '#/i18n/i18nKey';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { Loading } from '#/ui/loading/Loading';
import { colors } from '#/ui/theme/colors';
import { WarmGradient } from '#/ui/theme/WarmGradient';
import { WexlyShadowView } from '#/ui/theme/WexlyShadowView';
import { ToastHost } from '#/ui/toasts/ToastHost';
import { Backdrop } from './Backdrop';
import { ModalWindow } from './ModalWindow';

interface Props {
  open: boolean;
  content?: ReactNode;
  okBtnText?: string;
  /** Translated by the sheet. */
  cancelBtnText?: TextKey;
  /** The confirm button was pressed. The sheet stays until its owner clears `open`. */
  onOk?: () => void;
  loading?: boolean;
  /** The user dismissed the sheet, and it has slid out. The owner clears `open`. */
  onClose?: () => void;
}

const HIDDEN = 600;
const SLIDE = 300;

/** Asks for one confirmation, mostly of something that can't be undone. */
export function WexlyBottomSheet({
  open,
  content,
  okBtnText = 'Confirm',
  cancelBtnText = i18nKey('Cancel'),
  onOk,
  loading = false,
  onClose,
}: Props) {
  const { t } = useTranslation();
  const { bottom } = useSafeAreaInsets();
  const leaving = useRef<ReturnType<typeof setTimeout>[]>([]);
  const offset = useSharedValue(HIDDEN);
  const sliding = useAnimatedStyle(() => ({ transform: [{ translateY: offset.get() }] }));
  const fading = useAnimatedStyle(() => ({ opacity: (HIDDEN - offset.get()) / HIDDEN }));

  useEffect(() => {
    if (!open) return;
    offset.set(withTiming(0, { duration: SLIDE }));
    return () => {
      // A confirmed sheet goes without a slide, and the next one starts below the edge again.
      offset.set(HIDDEN);
      for (const timer of leaving.current.splice(0)) clearTimeout(timer);
    };
  }, [open, offset]);

  function dismiss() {
    offset.set(withTiming(HIDDEN, { duration: SLIDE }));
    leaving.current.push(setTimeout(() => onClose?.(), SLIDE));
  }

  const cancelText = t(cancelBtnText);
  return (
    <ModalWindow
      open={open}
      animationType="none"
      onRequestClose={dismiss}
      front={<ToastHost />}
      aria-label={okBtnText}
    >
      <Animated.View style={[StyleSheet.absoluteFill, fading]}>
        <Backdrop color="rgba(0, 0, 0, 0.6)" onPress={dismiss} />
      </Animated.View>
      <Animated.View style={[styles.sheet, { bottom: 20 + bottom }, sliding]}>
        <Card>
          <View style={styles.content}>{typeof content === 'string' ? <Text>{content}</Text> : content}</View>
          <Pressable
            role="button"
            aria-label={okBtnText}
            aria-busy={loading}
            onPress={() => {
              if (!loading) onOk?.();
            }}
            style={styles.confirm}
          >
            {loading && <Loading />}
            <Text style={[styles.label, styles.danger, loading && styles.dimmed]}>{okBtnText}</Text>
          </Pressable>
        </Card>
        <Card>
          <Pressable role="button" aria-label={cancelText} onPress={dismiss} style={styles.cancel}>
            <Text style={styles.label}>{cancelText}</Text>
          </Pressable>
        </Card>
      </Animated.View>
    </ModalWindow>
  );
}

function Card({ children }: { children: ReactNode }) {
  return (
    <WexlyShadowView blur intensity={30} style={styles.card} shadowStyle={styles.card}>
      <WarmGradient opacity={[0.75, 0.85, 0.7]} style={styles.card} />
      {children}
    </WexlyShadowView>
  );
}

const styles = StyleSheet.create({
  sheet: { position: 'absolute', left: 10, right: 10, gap: 10 },
  card: { borderRadius: 10 },
  content: { paddingTop: 22, paddingHorizontal: 20, paddingBottom: 22 },
  confirm: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    height: 60,
    borderTopWidth: 1,
    borderColor: colors.divider,
  },
  cancel: { height: 58, alignItems: 'center', justifyContent: 'center' },
  label: { fontSize: 16, color: colors.text },
  danger: { color: colors.errorText },
  dimmed: { opacity: 0.5 },
});

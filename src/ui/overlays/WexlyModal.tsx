import X from 'lucide-react-native/icons/x';
import type { ReactNode } from 'react';
import {
  Pressable,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import type { TextKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { Blur } from '#/platform/drawing/Blur';
import { useKeyboard } from '#/platform/keyboard/useKeyboard';
import { IconButton } from '#/ui/controls/IconButton';
import { Loading } from '#/ui/loading/Loading';
import { Settling } from '#/ui/Settling';
import { EmphasizedText } from '#/ui/text/EmphasizedText';
import { hexToRgba } from '#/ui/theme/colorMath';
import { colors } from '#/ui/theme/colors';
import { WarmGradient } from '#/ui/theme/WarmGradient';
import { ToastHost } from '#/ui/toasts/ToastHost';
import { Backdrop } from './Backdrop';
import BaseModal from './BaseModal';
import { ModalWindow } from './ModalWindow';

interface DialogProps {
  /** Translated by the dialog. */
  title?: TextKey;
  /** A text may hold **marks** of emphasis; anything else is drawn as it is. */
  content?: ReactNode;
  second_content?: ReactNode;
  /** Laid over both contents. */
  contentStyle?: StyleProp<TextStyle>;
  cancelBtnText?: string;
  okBtnText?: string;
  okBtnStyle?: StyleProp<TextStyle>;
  /** A spinner in place of the confirm label; the button still answers. */
  loading?: boolean;
  onCancel?: () => void;
  onConfirm?: () => void;
  /** A tap beside the panel, or on the close button. The owner clears `open`. */
  onClose?: () => void;
  /** In place of the two buttons; null for none at all. */
  footer?: ReactNode;
  footerStyle?: StyleProp<ViewStyle>;
  /** Tints the panel; screens of a character pass the colour of its picture. */
  primaryColor?: string;
  modalCustomStyle?: StyleProp<ViewStyle>;
  /** Blurs and darkens the whole screen behind the dialog. */
  blurBackground?: boolean;
  hideCloseButton?: boolean;
}

export interface WexlyModalProps extends DialogProps {
  open: boolean;
  /** Changes nothing: the panel itself is never blurred. */
  blur?: boolean;
  /**
   * "modal": a window of its own, which a phone's back button does not close. "portal": an overlay of the app, which
   * takes the back button as `onClose`.
   */
  mode?: 'modal' | 'portal';
  /** Dialogs in "portal" mode that may be open together need different names. */
  portalName?: string;
}

/** The house dialog: a panel in the middle of the dimmed screen. It never closes itself. */
export function WexlyModal({
  open,
  mode = 'modal',
  portalName = 'WexlyModal',
  blur: _,
  ...dialog
}: WexlyModalProps) {
  const { t } = useTranslation();
  const label = dialog.title
    ? t(dialog.title)
    : typeof dialog.content === 'string'
      ? dialog.content
      : t('Notice!');
  if (mode === 'portal') {
    return (
      <BaseModal
        open={open}
        onClose={dialog.onClose}
        portalName={portalName}
        backgroundColor="transparent"
        aria-label={label}
      >
        <Dialog {...dialog} />
      </BaseModal>
    );
  }
  return (
    <ModalWindow
      open={open}
      onBrowserBack={dialog.onClose ?? dialog.onCancel}
      front={<ToastHost />}
      aria-label={label}
    >
      <Dialog {...dialog} />
    </ModalWindow>
  );
}

function Dialog({
  title,
  content,
  second_content,
  contentStyle,
  cancelBtnText,
  okBtnText = 'OK',
  okBtnStyle,
  loading = false,
  onCancel,
  onConfirm,
  onClose,
  footer,
  footerStyle,
  primaryColor,
  modalCustomStyle,
  blurBackground = false,
  hideCloseButton = true,
}: DialogProps) {
  const { t } = useTranslation();
  const { keyboardHeight } = useKeyboard();
  return (
    <View style={[styles.screen, { paddingBottom: keyboardHeight }]}>
      {blurBackground && <Blur intensity={25} seeThrough style={styles.veil} />}
      <Backdrop
        color="rgba(0, 0, 0, 0.5)"
        onPress={() => onClose?.()}
        label={footer === null && hideCloseButton ? t('Close') : undefined}
      />
      <View
        style={[
          styles.panel,
          primaryColor ? { backgroundColor: hexToRgba(primaryColor, 0.8) } : undefined,
          modalCustomStyle,
        ]}
      >
        {!primaryColor && <WarmGradient opacity={0.97} style={styles.ground} />}
        <View style={[styles.body, !hideCloseButton && styles.belowClose]}>
          {title ? <Text style={styles.title}>{t(title)}</Text> : null}
          <Content style={contentStyle}>{content}</Content>
          <Content style={contentStyle}>{second_content}</Content>
        </View>
        {footer !== null && (
          <Settling>
            {footer === undefined ? (
              <View style={styles.buttons}>
                <FooterButton text={cancelBtnText || t('Cancel')} onPress={onCancel} />
                <View style={styles.divider} />
                <FooterButton text={okBtnText} textStyle={okBtnStyle} loading={loading} onPress={onConfirm} />
              </View>
            ) : (
              <View style={[styles.footer, footerStyle]}>{footer}</View>
            )}
          </Settling>
        )}
        {!hideCloseButton && (
          <IconButton icon={X} label={t('Close')} onPress={() => onClose?.()} style={styles.close} />
        )}
      </View>
    </View>
  );
}

function Content({ style, children }: { style: StyleProp<TextStyle>; children: ReactNode }) {
  if (!children) return null;
  if (typeof children !== 'string') return <View style={style}>{children}</View>;
  return <EmphasizedText style={[styles.text, style]}>{children}</EmphasizedText>;
}

interface FooterButtonProps {
  text: string;
  textStyle?: StyleProp<TextStyle>;
  loading?: boolean;
  onPress?: () => void;
}

function FooterButton({ text, textStyle, loading = false, onPress }: FooterButtonProps) {
  return (
    <Pressable
      role="button"
      aria-label={text}
      aria-busy={loading}
      onPress={() => onPress?.()}
      style={styles.button}
    >
      {loading ? (
        <Loading />
      ) : (
        <Text numberOfLines={2} style={[styles.text, textStyle]}>
          {text}
        </Text>
      )}
    </Pressable>
  );
}

const line = 'rgba(255, 255, 255, 0.1)';

const styles = StyleSheet.create({
  screen: { width: '100%', height: '100%', alignItems: 'center', justifyContent: 'center' },
  veil: { backgroundColor: colors.scrimDense },
  panel: { width: '80%', paddingTop: 20, gap: 15, borderRadius: 10 },
  ground: { borderRadius: 10 },
  close: { position: 'absolute', top: 1, right: 1 },
  body: {
    minHeight: 72,
    paddingHorizontal: 20,
    gap: 15,
    alignItems: 'center',
    justifyContent: 'center',
  },
  belowClose: { marginTop: 14 },
  title: { fontSize: 18, fontWeight: '600', textAlign: 'center', color: colors.text },
  text: { fontSize: 16, lineHeight: 22, textAlign: 'center', color: colors.text },
  footer: { width: '100%', paddingHorizontal: 19, paddingBottom: 25 },
  buttons: { flexDirection: 'row', minHeight: 56, borderTopWidth: 1, borderColor: line },
  divider: { width: 1, backgroundColor: line },
  button: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 8,
    paddingVertical: 6,
  },
});

import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import {
  measureInAppWindow,
  useAppWindow,
  type WindowRect,
  type WindowSize,
} from '#/platform/drawing/appWindow';
import { inSeries } from '#/platform/touch/quickTaps';
import { Backdrop } from './Backdrop';
import BaseModal from './BaseModal';
import { ModalWindow } from './ModalWindow';
import { useGuideTurn } from './useGuideTurn';

const LINE_LENGTH = 100;
/** How far the bubble's corner reaches past the end of the line. */
const EDGE_MARGIN = 15;
const DEFAULT_WIDTH = 270;
const SCREEN_MARGIN = 10;
const DOT = 8;

export type TooltipPosition = 'top-left' | 'top-right' | 'bottom-left' | 'bottom-right';

interface Placement {
  left: number;
  top: number;
  lineX: number;
  lineStartY: number;
  lineEndY: number;
}

/** The line stands on the anchor's centre; the bubble keeps inside the window and the line stays. */
export function placeTooltip(
  anchor: WindowRect,
  bubble: WindowSize,
  window: WindowSize,
  position: string,
): Placement {
  const above = position.startsWith('top');
  const lineX = anchor.x + anchor.width / 2;
  const lineStartY = anchor.y + anchor.height / 2;
  const lineEndY = lineStartY + (above ? -LINE_LENGTH : LINE_LENGTH);
  const toTheRight = position === 'top-right' || position === 'bottom-right';
  const left = toTheRight ? lineX - EDGE_MARGIN : lineX - bubble.width + EDGE_MARGIN;
  const top = above ? lineEndY - bubble.height + EDGE_MARGIN : lineEndY - EDGE_MARGIN;
  const inside = (at: number, size: number, room: number) =>
    Math.max(SCREEN_MARGIN, Math.min(at, room - size - SCREEN_MARGIN));
  return {
    left: inside(left, bubble.width, window.width),
    top: inside(top, bubble.height, window.height),
    lineX,
    lineStartY,
    lineEndY,
  };
}

interface ConnectedTooltipProps {
  visible?: boolean;
  /** The tooltip asks to be closed; the owner clears `visible`. */
  onClose?: () => void;
  /** The control that the bubble belongs to. */
  children: ReactNode;
  content?: { emoji?: string; text?: string };
  position?: TooltipPosition;
  style?: { width?: number; backgroundColor?: string; textColor?: string };
  autoHide?: { enabled?: boolean; duration?: number };
  closeOnOverlayPress?: boolean;
  showCloseButton?: boolean;
  /** "portal" draws it into the overlay layer `portalHost`, anything else into a window of its own. */
  modalType?: 'rn' | 'portal';
  portalHost?: string;
}

/** A first-time hint beside a control, joined to it by a thin line. */
export function ConnectedTooltip({
  visible: isWanted = false,
  onClose,
  children,
  content,
  position = 'bottom-left',
  style = {},
  autoHide,
  closeOnOverlayPress = true,
  showCloseButton = false,
  modalType = 'rn',
  portalHost = 'BaseModal',
}: ConnectedTooltipProps) {
  const { t } = useTranslation();
  const visible = useGuideTurn(isWanted);
  const window = useAppWindow();
  const anchor = useRef<View>(null);
  const [bubbleHeight, setBubbleHeight] = useState(0);
  const [placement, setPlacement] = useState<Placement>();
  const { backgroundColor = 'rgba(0, 0, 0, 0.85)', textColor = '#ffffff' } = style;
  const width = Math.min(style.width ?? DEFAULT_WIDTH, window.width - 2 * SCREEN_MARGIN);

  if (!visible && (placement || bubbleHeight)) {
    setPlacement(undefined);
    setBubbleHeight(0);
  }

  const place = (height: number) =>
    measureInAppWindow(anchor.current, (rect) => {
      // Written so that a missing number fails as well.
      if (!(rect.width > 0 && rect.height > 0) || Number.isNaN(rect.x + rect.y)) return;
      setPlacement(placeTooltip(rect, { width, height }, window, position));
    });

  const measure = (height: number) => {
    if (height <= 0) return;
    setBubbleHeight(height);
    place(height);
  };

  // An anchor that had no place yet when the bubble was measured gets a second chance.
  const placeAgain = useEffectEvent(() => place(bubbleHeight));
  const waiting = visible && !placement && bubbleHeight > 0;
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of these changes what can be measured
  useEffect(() => {
    if (!waiting) return;
    const timer = setTimeout(() => placeAgain(), 100);
    return () => clearTimeout(timer);
  }, [waiting, bubbleHeight, position, window, width]);

  const hideAfter = visible && autoHide?.enabled ? autoHide.duration || 3000 : 0;
  useEffect(() => {
    if (!hideAfter || !onClose) return;
    const timer = setTimeout(onClose, hideAfter);
    return () => clearTimeout(timer);
  }, [hideAfter, onClose]);

  const bubble = (
    <View
      onLayout={({ nativeEvent }) => measure(nativeEvent.layout.height)}
      style={[styles.bubble, { backgroundColor }]}
    >
      <View style={[styles.row, showCloseButton && styles.besideClose]}>
        <Text style={[styles.emoji, { color: textColor }]}>{content?.emoji || '⭐'} </Text>
        <Text style={[styles.text, { color: textColor }]}>{content?.text}</Text>
      </View>
      {showCloseButton && (
        <Pressable role="button" aria-label={t('Close')} hitSlop={8} onPress={onClose} style={styles.close}>
          <Text style={[styles.closeMark, { color: textColor }]}>×</Text>
        </Pressable>
      )}
    </View>
  );

  const layer = placement && (
    <>
      <Backdrop
        ref={inSeries('guides')}
        onPress={closeOnOverlayPress ? onClose : undefined}
        label={closeOnOverlayPress && !showCloseButton ? t('Close') : undefined}
      />
      <View style={[styles.box, { width, left: placement.left, top: placement.top }]}>
        {bubble}
        <View
          style={[
            styles.dot,
            {
              left: Math.max(0, placement.lineX - placement.left - DOT / 2),
              top: Math.max(0, placement.lineEndY - placement.top - DOT / 2),
            },
          ]}
        >
          <View style={styles.dotCentre} />
        </View>
      </View>
      <View
        style={[
          styles.line,
          { left: placement.lineX, top: Math.min(placement.lineStartY, placement.lineEndY) },
        ]}
      />
    </>
  );

  return (
    <View ref={anchor} collapsable={false}>
      {children}
      {/* It is laid out unseen until it has its place, so that nothing covers the screen before. */}
      {visible && !placement && (
        <View
          aria-hidden
          importantForAccessibility="no-hide-descendants"
          style={[styles.box, styles.unseen, { width }]}
        >
          {bubble}
        </View>
      )}
      {modalType === 'portal' ? (
        <BaseModal
          portalName={portalHost}
          open={!!layer}
          backgroundColor="transparent"
          onClose={closeOnOverlayPress ? onClose : undefined}
          aria-label={content?.text}
        >
          {layer}
        </BaseModal>
      ) : (
        <ModalWindow
          open={!!layer}
          onBrowserBack={closeOnOverlayPress ? onClose : undefined}
          aria-label={content?.text}
        >
          {layer}
        </ModalWindow>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { position: 'absolute' },
  unseen: { left: -9999, top: -9999, opacity: 0, pointerEvents: 'none' },
  bubble: { borderRadius: 12, paddingHorizontal: 14, paddingVertical: 12 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  besideClose: { paddingRight: 18 },
  emoji: { fontSize: 24, lineHeight: 28 },
  text: { flex: 1, fontSize: 14, lineHeight: 18 },
  close: {
    position: 'absolute',
    top: 8,
    right: 8,
    width: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
  },
  closeMark: { fontSize: 18, lineHeight: 20, fontWeight: '600' },
  dot: {
    position: 'absolute',
    width: DOT,
    height: DOT,
    borderRadius: DOT / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(255, 255, 255, 0.35)',
    pointerEvents: 'none',
  },
  dotCentre: { width: 3, height: 3, borderRadius: 1.5, backgroundColor: 'white' },
  line: {
    position: 'absolute',
    width: 0.5,
    height: LINE_LENGTH,
    backgroundColor: 'rgba(255, 255, 255, 0.6)',
    pointerEvents: 'none',
  },
});

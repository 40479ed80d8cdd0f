import { Image } from 'expo-image';
import type { ReactNode } from 'react';
import {
  type ImageRequireSource,
  Pressable,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { pictures } from '#/campaigns/pictures';
import { useAppWindow } from '#/platform/drawing/appWindow';
import { Blur } from '#/platform/drawing/Blur';
import { inSeries } from '#/platform/touch/quickTaps';
import BaseModal from '#/ui/overlays/BaseModal';
import { useGuideTurn } from '#/ui/overlays/useGuideTurn';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { type GiftId, useTargetPlace } from './guideTargets';

const SPOT = 40;

export interface GuideProps {
  open: boolean;
  onClose: () => void;
}

interface FrameProps extends GuideProps {
  name: string;
  /** The layer of the app that draws it; without one it stands above them all. */
  host?: string;
  title: string;
  dim?: string;
  children: ReactNode;
}

/** Darkens the chat for a guide. A tap anywhere closes it. */
export function GuideFrame({
  open,
  onClose,
  name,
  host,
  title,
  dim = 'rgba(0, 0, 0, 0.75)',
  children,
}: FrameProps) {
  const hasTurn = useGuideTurn(open);
  return (
    <BaseModal
      needFocus
      open={hasTurn}
      onClose={onClose}
      portalName={name}
      portalHostName={host}
      backgroundColor={dim}
      aria-label={title}
    >
      <Blur intensity={20} seeThrough />
      <Pressable ref={inSeries('guides')} accessible={false} onPress={onClose} style={styles.surface}>
        {children}
      </Pressable>
    </BaseModal>
  );
}

/** A guide's words. In a low window they stand higher, or they would run into the arrow. */
export function GuideColumn({ style, children }: { style?: StyleProp<ViewStyle>; children: ReactNode }) {
  const isLow = useAppWindow().height < 640;
  return <View style={[guideStyles.column, style, isLow && styles.lifted]}>{children}</View>;
}

interface PointerProps {
  icon: ImageRequireSource;
  /** In points of the design, from the screen's side and from the bottom of the safe area. */
  place: { left?: number; right?: number; bottom?: number };
  /** The gift whose button it moves sideways to, where the bar has one. */
  target?: GiftId;
  /** Of the arrow, in degrees. */
  tilt?: number;
  spotStyle?: ViewStyle;
  iconSize?: number;
}

/** An arrow over a likeness of the button that the guide is about. */
export function Pointer({
  icon,
  place: { left, right, bottom = 56 },
  target,
  tilt = -10,
  spotStyle,
  iconSize = 32,
}: PointerProps) {
  const insets = useSafeAreaInsets();
  const button = useTargetPlace(target);
  const side = button
    ? { left: button.x + (button.width - s(SPOT)) / 2 }
    : { left: left && s(left), right: right && s(right) };
  return (
    <View style={[styles.pointer, side, { bottom: s(bottom) + insets.bottom }]}>
      <Image
        source={pictures.arrow}
        contentFit="contain"
        style={[styles.arrow, { transform: [{ rotate: `${tilt}deg` }] }]}
      />
      <View style={[guideStyles.spot, spotStyle]}>
        <Image source={icon} contentFit="contain" style={{ width: iconSize, height: iconSize }} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  surface: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  lifted: { transform: [{ translateY: -40 }] },
  pointer: { position: 'absolute', alignItems: 'center' },
  arrow: { position: 'absolute', top: -70, left: -30, width: 60, height: 60 },
});

export const guideStyles = ScaledSheet.create({
  column: { maxWidth: 350, alignItems: 'center', gap: 12 },
  emblem: { width: 74, height: 74 },
  title: { ...textStyles.title, fontSize: 20, lineHeight: 24, textAlign: 'center' },
  text: { ...textStyles.small, width: 292, lineHeight: 22, textAlign: 'center', opacity: 0.8 },
  hint: { ...textStyles.caption, width: 292, color: colors.textSoft, textAlign: 'center' },
  button: { marginTop: 20 },
  spot: {
    width: SPOT,
    height: SPOT,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 20,
    borderWidth: 1,
    borderColor: 'white',
    backgroundColor: colors.surfaceBright,
  },
});

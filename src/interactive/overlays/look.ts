import type { TextStyle } from 'react-native';
import { useAppWindow } from '#/platform/drawing/appWindow';
import { withFallback } from '#/platform/drawing/fonts';
import { colors } from '#/ui/theme/colors';
import { s } from '#/ui/theme/ScaledSheet';

/** White with a black glow: it must be read on any picture. */
const glowing = {
  color: colors.text,
  fontFamily: withFallback('Inter'),
  textShadowColor: 'black',
  textShadowOffset: { width: 0, height: 0 },
  textShadowRadius: 10,
} as const;

export const sceneText = {
  label: { ...glowing, fontSize: 14, lineHeight: 20 },
  story: { ...glowing, fontSize: 15, lineHeight: 24 },
} satisfies Record<string, TextStyle>;

export const STRIP_WIDTH = s(351);
export const STRIP_HEIGHT = s(48);
export const STRIP_GAP = s(16);
export const BOARD_HEIGHT = s(150);
export const INPUT_HEIGHT = s(120);

/** The top edges of the overlays, and the middle of the choices. */
export function useSceneLayout() {
  const { height } = useAppWindow();
  return {
    narrationTop: Math.min(Math.round((height * 502) / 812), height - s(116) - s(72)),
    dialogueTop: height - BOARD_HEIGHT - (height * 172) / 812,
    inputTop: height * 0.48,
    middle: height / 2,
  };
}

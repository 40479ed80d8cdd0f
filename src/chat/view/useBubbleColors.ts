import { hexToRgba, isBlackColor, isWhiteColor } from '#/ui/theme/colorMath';

export interface BubbleColors {
  bubbleBgColor?: string;
  /** Behind the dots of a reply that has not begun. */
  loadingBgColor: string;
  /** Of narration. */
  textNormalColor: string;
  /** Of speech. */
  textHighlightColor: string;
  voiceColor?: string;
  voiceColorText?: string;
}

/** The colours of a character's bubbles, from the colour that the user chose or else the character's own. */
export default function useBubbleColors(chosen?: string | null, own?: string | null): BubbleColors {
  const base = chosen || own || undefined;
  const isWhite = isWhiteColor(base);
  const isBlack = isBlackColor(base);
  const textHighlightColor = isWhite ? 'black' : 'white';
  return {
    bubbleBgColor: base && hexToRgba(base, isBlack ? 0.8 : 0.9),
    loadingBgColor: base ? hexToRgba(base, 0.7) : 'rgba(0, 0, 0, 0.7)',
    textNormalColor: isWhite ? 'rgba(0, 0, 0, 0.8)' : 'rgba(255, 255, 255, 0.8)',
    textHighlightColor,
    voiceColor: isWhite ? 'white' : isBlack ? 'black' : base,
    voiceColorText: isWhite || isBlack ? textHighlightColor : own || undefined,
  };
}

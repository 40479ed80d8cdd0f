import type { TextStyle } from 'react-native';
import { useChatPersistStore } from '#/account/useChatPersistStore';
import { getFontSizeConfig } from '#/chat/settings/getFontSizeConfig';
import type { Role } from '#/chat/text/readMarkdown';
import { withFallback } from '#/platform/drawing/fonts';
import { s } from '#/ui/theme/ScaledSheet';

/** A face of its own: a phone would only lean the upright letters over. */
export const ITALIC_FONT = withFallback('RobotoItalic');

export interface TextColors {
  /** Of narration. */
  textNormalColor?: string;
  /** Of speech. */
  textHighlightColor?: string;
}

export interface TextLook extends Record<Role | 'base', TextStyle> {
  /** Of a paragraph that follows another. */
  nextParagraph?: TextStyle;
}

/** How a conversation's texts look in the size that the user has chosen. */
export function useTextLook({
  isStory,
  textNormalColor,
  textHighlightColor,
}: TextColors & { isStory?: boolean }): TextLook {
  const size = useChatPersistStore((state) => state.chatFontSize);
  const color = textNormalColor || 'rgba(0,0,0,0.8)';
  return {
    base: { ...getFontSizeConfig(size), color, textAlignVertical: 'top' },
    normal: { color },
    speech: { color: textHighlightColor || 'black', fontWeight: '600' },
    italic: { color, fontFamily: ITALIC_FONT, fontStyle: 'normal', fontWeight: 'normal' },
    code: { color, fontFamily: 'monospace', fontWeight: 'normal' },
    // Stories set their paragraphs apart.
    nextParagraph: isStory ? { marginTop: s(10) } : undefined,
  };
}

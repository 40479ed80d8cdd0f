import type { FontSizeOption } from '#/chat/settings/getFontSizeConfig';
import { i18nKey, type TextKey } from '#/i18n/i18nKey';

export const fontSizeLabels: Record<FontSizeOption, TextKey> = {
  Small: i18nKey('Small'),
  Medium: i18nKey('Medium'),
  Large: i18nKey('Large'),
};

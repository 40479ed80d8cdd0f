import { s } from '#/ui/theme/ScaledSheet';

/** Sizes that the user can choose for the texts of chats, as they are stored and translated. */
export const fontSizeOptions = ['Small', 'Medium', 'Large'] as const;
export type FontSizeOption = (typeof fontSizeOptions)[number];

export interface FontSizeConfig {
  fontSize: number;
  lineHeight: number;
}

const sizes: Record<FontSizeOption, FontSizeConfig> = {
  Small: { fontSize: s(14), lineHeight: s(18) },
  Medium: { fontSize: s(15), lineHeight: s(20) },
  Large: { fontSize: s(16), lineHeight: s(22) },
};

/** A value that an older release stored may be none of the options. */
export const getFontSizeConfig = (option?: string): FontSizeConfig =>
  sizes[option as FontSizeOption] ?? sizes.Small;

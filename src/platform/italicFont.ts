/** A slanted face, since a phone would only lean its upright one over. The build carries it: see app.config.ts. */
export const ITALIC_FONT = 'RobotoItalic';

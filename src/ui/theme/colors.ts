/** The colours that come again and again. One that a single place uses stays there. */
export const colors = {
  base: '#34212A',
  accent: '#9C4844',
  /** The accent where it must be read on a dark ground. */
  accentLight: '#F4A294',
  errorText: '#FF5F5F',

  text: 'white',
  textSecondary: 'rgba(255, 255, 255, 0.7)',
  textSoft: 'rgba(255, 255, 255, 0.6)',
  textMuted: 'rgba(255, 255, 255, 0.5)',
  textFaint: 'rgba(255, 255, 255, 0.4)',
  textDisabled: 'rgba(255, 255, 255, 0.3)',

  /** Cards, fields and pills: each lifts a little more off the page. */
  surface: 'rgba(255, 255, 255, 0.05)',
  surfaceRaised: 'rgba(255, 255, 255, 0.08)',
  surfaceHigh: 'rgba(255, 255, 255, 0.1)',
  surfaceBright: 'rgba(255, 255, 255, 0.2)',
  /** The opaque ground of menus and sheets. */
  panel: '#2A2A2A',

  divider: 'rgba(255, 255, 255, 0.1)',
  outline: 'rgba(255, 255, 255, 0.2)',

  /** Darken what lies behind. */
  shade: 'rgba(0, 0, 0, 0.3)',
  shadeMedium: 'rgba(0, 0, 0, 0.4)',
  scrim: 'rgba(0, 0, 0, 0.5)',
  scrimDense: 'rgba(0, 0, 0, 0.9)',
} as const;

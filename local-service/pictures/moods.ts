/** The colours of an hour and a place, shared by everything in a picture. */
export interface Mood {
  /** From the top of the sky down to the horizon. */
  sky: [string, string, string];
  /** What stands against the light. */
  dark: string;
  /** The light itself. */
  glow: string;
  /** A second colour for lamps, signs and flowers. */
  accent: string;
}

export const moods: Record<string, Mood> = {
  dusk: { sky: ['#3a2c66', '#b4567f', '#ffb274'], dark: '#2b1a40', glow: '#ffcf9a', accent: '#ff7f8e' },
  night: { sky: ['#0d1536', '#22397a', '#5377b8'], dark: '#0b1130', glow: '#a9cdff', accent: '#ffd27a' },
  neon: { sky: ['#150b33', '#4b1f7c', '#d24a9c'], dark: '#120926', glow: '#ff86d4', accent: '#4fe3ee' },
  forest: { sky: ['#d8edb0', '#76ab68', '#2c6152'], dark: '#143a32', glow: '#f3ffbe', accent: '#ffd86b' },
  ember: { sky: ['#2b1220', '#84331f', '#e88f45'], dark: '#241012', glow: '#ffc272', accent: '#ff8a4a' },
  candle: { sky: ['#3a2030', '#7c4432', '#d99a56'], dark: '#2a1622', glow: '#ffd79a', accent: '#c7675a' },
  ice: { sky: ['#16305c', '#4b8fc0', '#d8f1f7'], dark: '#1b3a63', glow: '#e6fbff', accent: '#ff8f7a' },
  noon: { sky: ['#5fb2e8', '#a9dcf2', '#fdeecb'], dark: '#3d6a72', glow: '#fff4cf', accent: '#ff8f5e' },
  gold: { sky: ['#d98243', '#f5b95e', '#ffe7ad'], dark: '#7a3f2c', glow: '#fff0c0', accent: '#d6504a' },
  rose: { sky: ['#8f5b8f', '#e493a4', '#ffdcc2'], dark: '#5a3357', glow: '#fff0dc', accent: '#ff6f8a' },
  mint: { sky: ['#2c6a76', '#6fbfae', '#e8f7d2'], dark: '#1d4752', glow: '#f3ffdd', accent: '#ffa36b' },
  storm: { sky: ['#1f2a3d', '#4a617a', '#a3b6bf'], dark: '#182232', glow: '#dbeaf2', accent: '#ffc46b' },
  violet: { sky: ['#1c1242', '#5a3a9c', '#c79be8'], dark: '#170f36', glow: '#e8d0ff', accent: '#ffb45e' },
  teal: { sky: ['#08263a', '#13627a', '#6fd0c8'], dark: '#071e2e', glow: '#b4fff0', accent: '#ff9d6b' },
};

// The chat is drawn for a page of 375 × 812, however it is turned, and grows with the real one.

const getScaleFactor = () => Math.min(window.innerWidth, window.innerHeight) / 375 || 1;
const getVerticalScaleFactor = () => Math.max(window.innerWidth, window.innerHeight) / 812 || 1;

export const scale = (size: number): number => size * getScaleFactor();

/** A size of the design as a length that follows the window. */
export const sp = (size: number): string => `calc(${size} * var(--unit))`;

/** Gives style sheets both factors, creators' too, and keeps them up to date until it is told to stop. */
export function initScaleCssVars(): () => void {
  const write = () => {
    const { style } = document.documentElement;
    style.setProperty('--scale-factor', String(getScaleFactor()));
    style.setProperty('--vs-scale-factor', String(getVerticalScaleFactor()));
  };
  write();
  const listening = new AbortController();
  for (const event of ['resize', 'orientationchange']) window.addEventListener(event, write, listening);
  return () => listening.abort();
}

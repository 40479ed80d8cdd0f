/** The page brings it along, in public/index.html, so that it is seen before any code has run. */
export const splashScreen = {
  keep(): void {},
  hide(): void {
    document.getElementById('splash')?.remove();
  },
};

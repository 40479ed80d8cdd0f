/** A phone's windows give the focus back by themselves. */
export const rememberFocus = (): (() => void) => () => {};

/**
 * A gesture has taken over the touch under way: what lies under the finger gets no press from it. The phone sees
 * to that itself.
 */
export function takeOverTouch(): void {}

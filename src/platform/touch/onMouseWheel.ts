import type { WheelEvent } from 'react';

/** Properties for a view that follows a browser's mouse wheel, with the pointer's place in that view. */
export const onMouseWheel = (turned: (distance: number, x: number, y: number) => void): object => ({
  onWheel({ deltaY, clientX, clientY, currentTarget }: WheelEvent) {
    const { left, top } = currentTarget.getBoundingClientRect();
    turned(deltaY, clientX - left, clientY - top);
  },
});

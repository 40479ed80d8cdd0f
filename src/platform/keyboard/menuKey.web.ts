interface ContextMenuEvent {
  nativeEvent: PointerEvent;
  preventDefault(): void;
  stopPropagation(): void;
}

const RIGHT_BUTTON = 2;

/**
 * Props for whatever has a menu under a held finger: the menu key opens it too, on the control itself or on one
 * inside. The mouse's right button keeps the browser's own menu.
 */
export const opensByMenuKey = (open: () => void) => ({
  onContextMenu(event: ContextMenuEvent) {
    const { button, pointerType } = event.nativeEvent;
    if (button === RIGHT_BUTTON || pointerType === 'touch') return;
    event.preventDefault();
    event.stopPropagation();
    open();
  },
});

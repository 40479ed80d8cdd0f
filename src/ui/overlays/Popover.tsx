import { type ReactNode, type RefObject, useLayoutEffect, useState } from 'react';
import { View } from 'react-native';
import { measureInAppWindow, useAppWindow, type WindowRect } from '#/platform/drawing/appWindow';
import { Backdrop } from './Backdrop';
import { ModalWindow } from './ModalWindow';

const GAP = 4;
const SCREEN_MARGIN = 8;

interface Props {
  open: boolean;
  /** A tap outside, or the back button. The owner clears `open`. */
  onClose: () => void;
  /** The control that it belongs to: it stands below it, their right edges in line. */
  anchor: RefObject<View | null>;
  /** Above the control instead. */
  side?: 'below' | 'above';
  children: ReactNode;
  'aria-label'?: string;
}

/** A small panel beside the control that opened it. */
export function Popover({ open, onClose, anchor, side = 'below', children, 'aria-label': label }: Props) {
  const window = useAppWindow();
  const [place, setPlace] = useState<WindowRect>();
  useLayoutEffect(() => {
    if (open) measureInAppWindow(anchor.current, setPlace);
  }, [open, anchor]);

  return (
    <ModalWindow open={open && !!place} onRequestClose={onClose} aria-label={label}>
      <Backdrop onPress={onClose} />
      {place && (
        <View
          style={{
            position: 'absolute',
            ...(side === 'below'
              ? { top: place.y + place.height + GAP }
              : { top: place.y - GAP, transform: [{ translateY: '-100%' }] }),
            right: Math.max(SCREEN_MARGIN, window.width - place.x - place.width),
          }}
        >
          {children}
        </View>
      )}
    </ModalWindow>
  );
}

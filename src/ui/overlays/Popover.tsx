import { type ReactNode, type RefObject, useLayoutEffect, useState } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { measureInAppWindow, useAppWindow, type WindowRect } from '#/platform/drawing/appWindow';
import { useCloseWithPage } from '#/ui/useCloseWithPage';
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
  const { bottom } = useSafeAreaInsets();
  const [place, setPlace] = useState<WindowRect>();
  const [height, setHeight] = useState(0);
  useLayoutEffect(() => {
    if (open) measureInAppWindow(anchor.current, setPlace);
  }, [open, anchor]);
  useCloseWithPage(open, onClose);

  /** Where there is no room below, it stands above; no part of it leaves the window. */
  function topBeside({ y, height: anchorHeight }: WindowRect): number {
    const below = y + anchorHeight + GAP;
    const lowest = window.height - Math.max(bottom, SCREEN_MARGIN);
    if (side === 'below' && below + height <= lowest) return below;
    return Math.max(SCREEN_MARGIN, Math.min(y - GAP, lowest) - height);
  }

  return (
    <ModalWindow open={open && !!place} onRequestClose={onClose} aria-label={label}>
      <Backdrop onPress={onClose} />
      {place && (
        <View
          onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
          style={{
            position: 'absolute',
            top: topBeside(place),
            right: Math.max(SCREEN_MARGIN, window.width - place.x - place.width),
          }}
        >
          {children}
        </View>
      )}
    </ModalWindow>
  );
}

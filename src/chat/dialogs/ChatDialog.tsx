import { WexlyModal, type WexlyModalProps } from '#/ui/overlays/WexlyModal';
import { hexToRgba } from '#/ui/theme/colorMath';

/** Its panel covers what is said behind it: a text over a text can't be read. */
export const ChatDialog = (props: WexlyModalProps) => (
  <WexlyModal
    {...props}
    modalCustomStyle={props.primaryColor && { backgroundColor: hexToRgba(props.primaryColor, 0.97) }}
  />
);

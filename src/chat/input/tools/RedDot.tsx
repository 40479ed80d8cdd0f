import { BadgeDot } from '#/ui/icons/BadgeDot';
import { s } from '#/ui/theme/ScaledSheet';

/** The smaller dot of the chat bar's tools, so far from the upper right corner. */
export const RedDot = ({ size = 6, inset = 2 }: { size?: number; inset?: number }) => (
  <BadgeDot
    style={{ top: s(inset), right: s(inset), width: s(size), height: s(size), backgroundColor: '#F35757' }}
  />
);

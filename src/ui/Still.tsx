import { memo, type ReactNode } from 'react';

interface Props {
  frozen: boolean;
  children: ReactNode;
}

/** While frozen it keeps what it last drew: what fades out may have been emptied by its owner already. */
export const Still = memo(
  ({ children }: Props) => children,
  (_, next) => next.frozen,
);

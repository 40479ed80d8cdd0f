import { type Dispatch, type SetStateAction, useState } from 'react';

/**
 * What is picked in a drawer before it counts. It starts from what is applied, at each opening and whenever that
 * changes while the drawer is open.
 */
export function usePicks<T>(open: boolean, applied: T): [T, Dispatch<SetStateAction<T>>] {
  const [picks, setPicks] = useState(applied);
  const [source, setSource] = useState<T | undefined>();
  const wanted = open ? applied : undefined;
  if (source !== wanted) {
    setSource(wanted);
    if (wanted !== undefined) setPicks(wanted);
  }
  return [picks, setPicks];
}

/** Taps on a choice add it at the end, or take it away. */
export const toggle = <T>(list: T[], item: T): T[] =>
  list.includes(item) ? list.filter((picked) => picked !== item) : [...list, item];

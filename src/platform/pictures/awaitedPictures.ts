import { createContext, type Dispatch, type SetStateAction, useContext, useEffect, useState } from 'react';

/** Given by a card that is captured once all its pictures are there: sets how many are still to come. */
export const AwaitedPicturesContext = createContext<Dispatch<SetStateAction<number>> | undefined>(undefined);

/** For a picture that such a card waits for. Gives the way to tell that it has come, or never will. */
export function useAwaitedPicture(): () => void {
  const setAwaited = useContext(AwaitedPicturesContext);
  const [isSettled, setSettled] = useState(false);
  useEffect(() => {
    if (isSettled) return;
    setAwaited?.((number) => number + 1);
    return () => setAwaited?.((number) => number - 1);
  }, [isSettled, setAwaited]);
  return () => setSettled(true);
}

import { useState } from 'react';

interface CloseModal {
  /** Closes the modal; resolves once it has really gone. */
  closeAsync: () => Promise<void>;
  /** For the modal to call when it has finished closing. */
  handleOnDismiss: () => void;
}

export function useCloseModalAsync(setOpen: (open: boolean) => void): CloseModal {
  const [waiting] = useState<(() => void)[]>(() => []);
  return {
    closeAsync() {
      const closed = new Promise<void>((resolve) => {
        waiting.push(resolve);
      });
      setOpen(false);
      return closed;
    },
    handleOnDismiss() {
      for (const resolve of waiting.splice(0)) resolve();
    },
  };
}

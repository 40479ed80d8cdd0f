import { createStore } from 'zustand';

interface LinkAccountModalState {
  open: boolean;
  setOpen: (open: boolean) => void;
}

/** Whether the user is told of a second account under the same e-mail address. */
export const LinkAccountModalStore = createStore<LinkAccountModalState>()((set) => ({
  open: false,
  setOpen: (open) => set({ open }),
}));

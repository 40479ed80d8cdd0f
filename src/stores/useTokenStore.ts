import { create } from 'zustand';

interface TokenState {
  token: string | null;
  setToken: (token: string | null) => void;
}

/** The session token in memory; it is a secret and never stored from here. */
export const useTokenStore = create<TokenState>()((set) => ({
  token: null,
  setToken: (token) => set({ token }),
}));

import { create } from 'zustand';

interface ChatModalState {
  gemNotEnoughModalOpen: boolean;
  newUserGemNotEnoughModalOpen: boolean;
  luckyEasterEggNotEnoughModalOpen: boolean;
  setGemNotEnoughModalOpen: (open: boolean) => void;
  setNewUserGemNotEnoughModalOpen: (open: boolean) => void;
  setLuckyEasterEggNotEnoughModalOpen: (open: boolean) => void;
}

/** Which dialogs stand over the chat screens. Imports nothing of the app, so that anything may set it. */
export const useChatModalStore = create<ChatModalState>()((set) => ({
  gemNotEnoughModalOpen: false,
  newUserGemNotEnoughModalOpen: false,
  luckyEasterEggNotEnoughModalOpen: false,
  setGemNotEnoughModalOpen: (gemNotEnoughModalOpen) => set({ gemNotEnoughModalOpen }),
  setNewUserGemNotEnoughModalOpen: (newUserGemNotEnoughModalOpen) => set({ newUserGemNotEnoughModalOpen }),
  setLuckyEasterEggNotEnoughModalOpen: (luckyEasterEggNotEnoughModalOpen) =>
    set({ luckyEasterEggNotEnoughModalOpen }),
}));

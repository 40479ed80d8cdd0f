import { create } from 'zustand';
import { useChatModalStore } from '#/stores/useChatModalStore';
import { useChatStore } from './useChatStore';

type SelectionType = ReturnType<typeof useChatStore.getState>['selectionType'];

/** Lets the user tick messages. None is ticked at first, whatever an earlier selection left. */
export function startSelection(selectionType: SelectionType): void {
  useChatStore.setState({ selectionType, isSelectionMode: true, selectedMessages: new Set() });
  useChatModalStore.getState().setIsShareMsgDrawerOpen(selectionType === 'share');
}

export function endSelection(): void {
  useChatStore.setState({
    selectionType: 'share',
    isSelectionMode: false,
    isSaveMemoryMode: false,
    selectedMessages: new Set(),
  });
  useChatModalStore.getState().setIsShareMsgDrawerOpen(false);
}

/** How much of the conversation's lower end a selection's bar covers: the list keeps that free. */
export const useSelectionBarHeight = create<number>()(() => 0);

import { create } from 'zustand';

type SelectionType = 'share' | 'startmsg' | 'generate' | 'memory';

interface ChatState {
  /** What the chat drawer shows. */
  drawType: string;
  drawerOpen: boolean;
  /** The character or story of the chat on screen. */
  currentCharacterId: string | null;
  headerVisible: boolean;
  isSelectionMode: boolean;
  isSaveMemoryMode: boolean;
  selectionType: SelectionType;
  selectedMessages: ReadonlySet<string>;
  /** A reply, retell or backtrack is under way: nothing else may be sent. */
  isSending: boolean;
  isVoiceCallReplyPending: boolean;
  newUserGemNotEnough: boolean;
  fromNewUserGuide: boolean;
  showRatingModalAfterLike: boolean;
  chatSessionRoundCount: number;
  commentHighlight: boolean;
  pagerScrollLocked: boolean;
}

interface ChatActions {
  setDrawerType: (type: string) => void;
  setDrawerOpen: (open: boolean) => void;
  setCurrentCharacterId: (id: string | null) => void;
  setHeaderVisible: (visible: boolean) => void;
  setIsSelectionMode: (on: boolean) => void;
  setIsSaveMemoryMode: (on: boolean) => void;
  setSelectionType: (type: SelectionType) => void;
  setSelectedMessages: (ids: ReadonlySet<string>) => void;
  toggleMessageSelection: (id: string) => void;
  clearSelection: () => void;
  setIsSending: (sending: boolean) => void;
  setIsVoiceCallReplyPending: (pending: boolean) => void;
  setNewUserGemNotEnough: (on: boolean) => void;
  setFromNewUserGuide: (on: boolean) => void;
  setShowRatingModalAfterLike: (show: boolean) => void;
  incrementChatSessionRoundCount: () => void;
  resetChatSessionRoundCount: () => void;
  setCommentHighlight: (on: boolean) => void;
  setPagerScrollLocked: (locked: boolean) => void;
}

/** What the chat screen shows and does right now. Imports nothing of the app, so that anything may read it. */
export const useChatStore = create<ChatState & ChatActions>()((set) => ({
  drawType: '',
  drawerOpen: false,
  currentCharacterId: null,
  headerVisible: false,
  isSelectionMode: false,
  isSaveMemoryMode: false,
  selectionType: 'share',
  selectedMessages: new Set(),
  isSending: false,
  isVoiceCallReplyPending: false,
  newUserGemNotEnough: false,
  fromNewUserGuide: false,
  showRatingModalAfterLike: false,
  chatSessionRoundCount: 0,
  commentHighlight: false,
  pagerScrollLocked: false,

  setDrawerType: (drawType) => set({ drawType }),
  setDrawerOpen: (drawerOpen) => set({ drawerOpen }),
  setCurrentCharacterId: (currentCharacterId) => set({ currentCharacterId }),
  setHeaderVisible: (headerVisible) => set({ headerVisible }),
  setIsSelectionMode: (isSelectionMode) => set({ isSelectionMode }),
  setIsSaveMemoryMode: (isSaveMemoryMode) => set({ isSaveMemoryMode }),
  setSelectionType: (selectionType) => set({ selectionType }),
  setSelectedMessages: (selectedMessages) => set({ selectedMessages }),
  toggleMessageSelection: (id) =>
    set(({ selectedMessages, selectionType }) => {
      // Only one message can start a new chat.
      const next = new Set(selectionType === 'startmsg' ? [] : selectedMessages);
      if (selectedMessages.has(id)) next.delete(id);
      else next.add(id);
      return { selectedMessages: next };
    }),
  clearSelection: () => set({ selectedMessages: new Set() }),
  setIsSending: (isSending) => set({ isSending }),
  setIsVoiceCallReplyPending: (isVoiceCallReplyPending) => set({ isVoiceCallReplyPending }),
  setNewUserGemNotEnough: (newUserGemNotEnough) => set({ newUserGemNotEnough }),
  setFromNewUserGuide: (fromNewUserGuide) => set({ fromNewUserGuide }),
  setShowRatingModalAfterLike: (showRatingModalAfterLike) => set({ showRatingModalAfterLike }),
  incrementChatSessionRoundCount: () =>
    set(({ chatSessionRoundCount }) => ({ chatSessionRoundCount: chatSessionRoundCount + 1 })),
  resetChatSessionRoundCount: () => set({ chatSessionRoundCount: 0 }),
  setCommentHighlight: (commentHighlight) => set({ commentHighlight }),
  setPagerScrollLocked: (pagerScrollLocked) => set({ pagerScrollLocked }),
}));

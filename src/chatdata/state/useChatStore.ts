import { create } from 'zustand';
import { type FieldSetters, fieldSetters } from '#/lib/fieldSetters';

type SelectionType = 'share' | 'startmsg' | 'generate' | 'memory';

/** Those with a plain setter. */
const fields = {
  drawerOpen: false,
  /** The character or story of the chat on screen. */
  currentCharacterId: null as string | null,
  headerVisible: false,
  isSelectionMode: false,
  isSaveMemoryMode: false,
  selectionType: 'share' as SelectionType,
  selectedMessages: new Set() as ReadonlySet<string>,
  /** A reply, retell or backtrack is under way: nothing else may be sent. */
  isSending: false,
  isVoiceCallReplyPending: false,
  newUserGemNotEnough: false,
  fromNewUserGuide: false,
  showRatingModalAfterLike: false,
  commentHighlight: false,
  pagerScrollLocked: false,
};

interface ChatState {
  /** What the chat drawer shows. */
  drawType: string;
  setDrawerType: (type: string) => void;
  toggleMessageSelection: (id: string) => void;
  clearSelection: () => void;
  chatSessionRoundCount: number;
  incrementChatSessionRoundCount: () => void;
  resetChatSessionRoundCount: () => void;
}

/** What the chat screen shows and does right now. Imports next to nothing, so that anything may read it. */
export const useChatStore = create<typeof fields & FieldSetters<typeof fields> & ChatState>()((set) => ({
  ...fields,
  ...fieldSetters(fields, set),

  drawType: '',
  setDrawerType: (drawType) => set({ drawType }),

  toggleMessageSelection: (id) =>
    set(({ selectedMessages, selectionType }) => {
      // Only one message can start a new chat.
      const next = new Set(selectionType === 'startmsg' ? [] : selectedMessages);
      if (selectedMessages.has(id)) next.delete(id);
      else next.add(id);
      return { selectedMessages: next };
    }),
  clearSelection: () => set({ selectedMessages: new Set() }),

  chatSessionRoundCount: 0,
  incrementChatSessionRoundCount: () =>
    set(({ chatSessionRoundCount }) => ({ chatSessionRoundCount: chatSessionRoundCount + 1 })),
  resetChatSessionRoundCount: () => set({ chatSessionRoundCount: 0 }),
}));

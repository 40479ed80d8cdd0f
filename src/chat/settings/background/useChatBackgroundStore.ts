import { create } from 'zustand';
import { persist } from 'zustand/middleware';
import { inTurn, readInTurn } from '#/net/inTurn';
import { logFailure } from '#/net/logFailure';
import { deviceStorage } from '#/platform/storage/deviceStorage';
import { clearWithUser } from '#/stores/userData';
import { getChatBackgroundPaper, setChatBackgroundPaper } from './backgroundApi';
import { parseChatBackgroundResponse, toBackgroundMode } from './parseChatBackgroundResponse';
import type {
  BackgroundMode,
  BackgroundPaper,
  ChatBackgroundEntry,
  ChatBackgroundResponse,
  FinalBackground,
  MaterialId,
} from './types';

/** By character. */
type Items = Record<string, ChatBackgroundEntry>;

type Choice = { mode: BackgroundMode } & Partial<BackgroundPaper & FinalBackground>;

interface ChatBackgroundStore {
  items: Items;
  ensureCharacter: (characterId: string) => void;
  setBackgroundPaper: (characterId: string, choice: Choice) => void;
  /** Never fails: the entry then stays as it was. */
  fetchBackgroundPaper: (characterId: string) => Promise<void>;
}

export const EMPTY_PAPER: BackgroundPaper = { materialId: null, url: null };

/** Without the entries that were written longest ago. */
export function trimChatBackgroundItems(items: Items, max = 100): Items {
  const entries = Object.entries(items);
  if (entries.length <= max) return items;
  entries.sort(([, one], [, other]) => (one.updatedAt ?? 0) - (other.updatedAt ?? 0));
  return Object.fromEntries(entries.slice(entries.length - max));
}

function toEntry({ mode, materialId = null, url = null, ...final }: Choice): ChatBackgroundEntry {
  return {
    mode,
    momentPaper: mode === 'moment' ? { materialId, url } : EMPTY_PAPER,
    customPaper: mode === 'custom' ? { materialId, url } : EMPTY_PAPER,
    finalMode: final.finalMode ?? null,
    finalUrl: final.finalUrl ?? null,
    finalCharacterId: final.finalCharacterId ?? null,
    updatedAt: Date.now(),
  };
}

const toChoice = (
  { customUrl, momentUrl, momentMaterialId, ...answer }: ChatBackgroundResponse,
  askedFor: MaterialId | null = null,
): Choice => ({
  ...answer,
  materialId: momentMaterialId ?? askedFor,
  url: answer.mode === 'moment' ? momentUrl : customUrl,
});

const isEntry = (entry: ChatBackgroundEntry | null) =>
  toBackgroundMode(entry?.mode) && entry?.momentPaper && entry.customPaper;

const turnOf = (characterId: string) => `background ${characterId}`;

/** The backgrounds of the recent chats, kept so that each is drawn before the service has answered. */
export const useChatBackgroundStore = create<ChatBackgroundStore>()(
  persist(
    (set, get) => ({
      items: {},

      ensureCharacter(characterId) {
        if (!get().items[characterId]) get().setBackgroundPaper(characterId, { mode: 'default' });
      },

      setBackgroundPaper(characterId, choice) {
        if (!characterId) return;
        set(({ items }) => ({
          items: trimChatBackgroundItems({ ...items, [characterId]: toEntry(choice) }),
        }));
      },

      async fetchBackgroundPaper(characterId) {
        if (!characterId) return;
        get().ensureCharacter(characterId);
        try {
          const answer = await readInTurn(turnOf(characterId), () => getChatBackgroundPaper(characterId, ''));
          get().setBackgroundPaper(characterId, toChoice(parseChatBackgroundResponse(answer)));
        } catch (error) {
          logFailure('Fetch chat backgroundPaper failed:', error);
        }
      },
    }),
    {
      name: 'chat-background-storage',
      storage: deviceStorage,
      partialize: ({ items }) => ({ items }),
      merge: (stored, current) => {
        const entries = Object.entries((stored as { items?: Items } | undefined)?.items ?? {});
        return { ...current, items: Object.fromEntries(entries.filter(([, entry]) => isEntry(entry))) };
      },
    },
  ),
);

clearWithUser(() => useChatBackgroundStore.setState({ items: {} }));

/** Has the service take a background, and keeps what it answers. A failure changes nothing. */
export async function applyBackground(
  characterId: string,
  type: BackgroundMode,
  materialId?: MaterialId | null,
  url?: string | null,
  options?: { isAll?: boolean },
): Promise<void> {
  const hasPicture = type === 'custom' || type === 'moment';
  const record = await inTurn(turnOf(characterId), () =>
    setChatBackgroundPaper({
      character_id: characterId,
      type,
      url: (hasPicture && url) || undefined,
      is_all: options?.isAll,
      material_id: materialId ?? undefined,
    }),
  );
  const choice = toChoice(parseChatBackgroundResponse(record, type), materialId);
  useChatBackgroundStore.getState().setBackgroundPaper(characterId, choice);
}

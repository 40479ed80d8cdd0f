import { create } from 'zustand';
import type { ListedRelationshipStatus } from '#/relationship/types';
import { clearWithChats, clearWithFailedPage } from '#/stores/userData';

interface ChatListState {
  /** By character id. */
  statsMap: Partial<Record<string, ListedRelationshipStatus>>;
  /** Takes the given records in; the ones of other characters stay. */
  setStatsMap: (records: ListedRelationshipStatus[]) => void;
}

/** How close the user has come to the characters of the list. */
export const useChatListStore = create<ChatListState>()((set) => ({
  statsMap: {},
  setStatsMap: (records) => {
    if (records.length === 0) return;
    const entries = records.map((record) => [record.character_id, record]);
    set(({ statsMap }) => ({ statsMap: { ...statsMap, ...Object.fromEntries(entries) } }));
  },
}));

const forget = () => useChatListStore.setState({ statsMap: {} });
clearWithChats(forget);
clearWithFailedPage(forget);

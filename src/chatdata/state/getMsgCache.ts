import { createStore, type StoreApi } from 'zustand/vanilla';
import type { ChatMessage, HistoryRecord, MediaItem, MessageFeedback } from '#/chatdata/types';
import { i18n } from '#/i18n/i18n';
import { useAuthStore } from '#/stores/useAuthStore';
import { createChatCache, isChatHeld } from './createChatCache';
import {
  arrivedOn,
  type ChatRows,
  type IncomingMessage,
  indexOfItem,
  isLocal,
  lastSequence,
  mergeMessages,
} from './mergeMessages';
import { isChatMediaMessage } from './messageKinds';
import { unsentLru } from './unsentMessages';

/** Names a picture or video that is being made: its row, and its place in the row. */
export interface MediaTask {
  messageId: string;
  taskId: string;
}

/** Rows by key. `messageIds` begins with the newest; "0" and "-1", which stand above the greeting, end it. */
interface MessageState extends ChatRows {
  /** By the sequence of the reply. */
  feedbacks: Record<string, MessageFeedback>;
  /** Surprise boxes that are still closed. */
  mysteryMessageIds: string[];
}

interface MessageActions {
  /**
   * Adds rows or replaces them whole. A row's key is its id; without one, the key of the row that waits for
   * this very message, or the message's number.
   */
  addOrUpdateMessages: (records: readonly (IncomingMessage | HistoryRecord)[]) => void;
  deleteMessages: (keys: readonly string[]) => void;
  /** Both at once: what the service has confirmed takes the place of the rows that waited for it. */
  replaceMessages: (keys: readonly string[], records: readonly (IncomingMessage | HistoryRecord)[]) => void;
  /** Changes one row, if it is still there; `update` may leave it as it is by giving nothing. */
  changeMessage: (key: string, update: (row: ChatMessage) => ChatMessage | undefined) => void;
  removeMediaByMaterialId: (materialId: string) => void;
  setCurrentMediaIndex: (key: string, index: number) => void;
  /** The key of the newest settled text of the character. */
  getLastTextMessageSequence: () => string | undefined;
  /** 0 for an empty chat. */
  getLastSequenceNum: () => number;
  /** Shows that a picture or video is being made after the character's newest text. */
  addPendingMediaMessage: (contentType: 'image' | 'video') => MediaTask | undefined;
  addPendingMediaMessageForSequence: (sequence: string | number, contentType: 'image' | 'video') => MediaTask;
  addPolaroidPendingMediaMessage: () => MediaTask;
  setMediaMessageSuccess: (key: string, taskId: string, item: MediaItem) => void;
  setMediaMessageFailed: (key: string, taskId: string) => void;
  removePendingMediaMessage: (key: string, taskId: string) => void;
  /** Drops instant photos that are no longer being made; `sequences` are those that still are. */
  removeStalePolaroidPendingMediaMessages: (
    sequences: readonly (string | number | null | undefined)[],
    options?: { clearAllWhenEmpty?: boolean },
  ) => void;
  setMessageFeedbackStatus: (sequence: string, feedback: MessageFeedback | null) => void;
  addMysteryMessageId: (id: string) => void;
  removeMysteryMessageId: (id: string) => void;
}

export type MessageStoreState = MessageState & MessageActions;

const newTaskId = (prefix: string) =>
  `${prefix}-${Date.now()}-${Math.random().toString(36).slice(2, 11).padEnd(9, '0')}`;

const nowInSeconds = () => Math.floor(Date.now() / 1000);

function withoutRows({ messages, messageIds }: ChatRows, keys: readonly string[]): ChatRows {
  const gone = new Set(keys);
  return {
    messages: Object.fromEntries(Object.entries(messages).filter(([key]) => !gone.has(key))),
    messageIds: messageIds.filter((key) => !gone.has(key)),
  };
}

/** The row with fewer items, still showing the one it showed as far as that is possible. */
function withItems(row: ChatMessage, mediaItems: MediaItem[]): ChatMessage {
  const currentMediaIndex = Math.max(0, Math.min(row.currentMediaIndex ?? 0, mediaItems.length - 1));
  return { ...row, mediaItems, content: mediaItems.at(-1)?.url || '', currentMediaIndex };
}

/** Takes items out of rows. A row without any left goes. */
function withoutItems(
  state: ChatRows,
  mayLose: (row: ChatMessage) => boolean,
  isGone: (item: MediaItem) => boolean,
): ChatRows {
  const changed: Record<string, ChatMessage> = {};
  const emptied: string[] = [];
  for (const key of state.messageIds) {
    const row = state.messages[key]!;
    const items = row.mediaItems ?? [];
    if (!mayLose(row) || !items.some(isGone)) continue;
    const left = items.filter((item) => !isGone(item));
    if (left.length > 0) changed[key] = withItems(row, left);
    else emptied.push(key);
  }
  if (emptied.length === 0 && Object.keys(changed).length === 0) return state;
  return withoutRows({ ...state, messages: { ...state.messages, ...changed } }, emptied);
}

const createMessageStore = () =>
  createStore<MessageStoreState>()((set, get) => {
    const change: MessageActions['changeMessage'] = (key, update) =>
      set((state) => {
        const row = state.messages[key];
        const changed = row && update(row);
        return changed ? { messages: { ...state.messages, [key]: changed } } : state;
      });

    const placeholder = (contentType: 'image' | 'video', item: MediaItem) => ({
      sequence: String(get().getLastSequenceNum() + 1),
      sender_type: 'character',
      receiver_type: 'user',
      content: '',
      content_type: contentType,
      timestamp: nowInSeconds(),
      mediaItems: [item],
    });

    return {
      messages: {},
      messageIds: [],
      feedbacks: {},
      mysteryMessageIds: [],

      addOrUpdateMessages: (records) => get().replaceMessages([], records),
      deleteMessages: (keys) => set((state) => withoutRows(state, keys)),
      replaceMessages: (keys, records) =>
        set((state) => {
          const isNewUser = useAuthStore.getState().isNewUser;
          const notice = isNewUser ? i18n.t('Your chats and accounts are encrypted.') : undefined;
          const gone = [...keys, ...arrivedOn(records, state).keys()];
          return mergeMessages(gone.length > 0 ? withoutRows(state, gone) : state, records, notice);
        }),

      changeMessage: change,
      removeMediaByMaterialId: (materialId) => {
        if (!materialId) return;
        set((state) => withoutItems(state, isChatMediaMessage, (item) => item.material_id === materialId));
      },
      setCurrentMediaIndex: (key, currentMediaIndex) =>
        change(key, (row) =>
          row.type === 'message' && row.mediaItems ? { ...row, currentMediaIndex } : undefined,
        ),

      getLastTextMessageSequence: () => {
        const { messages, messageIds } = get();
        return messageIds.find((key) => {
          const { type, sender_type, content_type, status } = messages[key]!;
          const isText = type === 'message' && sender_type === 'character' && content_type === 'text';
          return isText && status !== 'pending' && status !== 'failed';
        });
      },
      getLastSequenceNum: () => lastSequence(get().messages),

      addPendingMediaMessage: (contentType) => {
        const key = get().getLastTextMessageSequence();
        const sequence = key && get().messages[key]?.sequence;
        return sequence ? get().addPendingMediaMessageForSequence(sequence, contentType) : undefined;
      },
      addPendingMediaMessageForSequence: (sequence, contentType) => {
        const messageId = `${sequence}-append-${contentType}`;
        const taskId = newTaskId('t');
        const row = placeholder(contentType, { loading: true, taskId });
        const status = get().messages[messageId] ? undefined : ('pending' as const);
        get().addOrUpdateMessages([{ ...row, id: messageId, status }]);
        return { messageId, taskId };
      },
      addPolaroidPendingMediaMessage: () => {
        const taskId = newTaskId('polaroid');
        const messageId = `local-polaroid-${taskId}`;
        const row = placeholder('image', { loading: true, taskId, loadingVariant: 'polaroid' });
        get().addOrUpdateMessages([{ ...row, id: messageId, status: 'pending' }]);
        return { messageId, taskId };
      },

      setMediaMessageSuccess: (key, taskId, item) =>
        change(key, (row) => {
          if (!row.mediaItems?.some((other) => other.taskId === taskId)) return undefined;
          // The history may have brought it before its task ended.
          const twin = row.mediaItems[indexOfItem(row.mediaItems, item)];
          const mediaItems = row.mediaItems
            .filter((other) => other !== twin || other.taskId === taskId)
            .map((other) => (other.taskId === taskId ? { ...item } : other));
          return {
            ...row,
            mediaItems,
            content: mediaItems.at(-1)?.url || row.content || '',
            currentMediaIndex: mediaItems.length - 1,
            status: 'success',
          };
        }),
      setMediaMessageFailed: (key, taskId) =>
        change(key, (row) => {
          if (!row.mediaItems) return undefined;
          const left = row.mediaItems.filter((item) => item.taskId !== taskId);
          return { ...withItems(row, left), status: left.length > 0 ? row.status : 'failed' };
        }),
      removePendingMediaMessage: (key, taskId) =>
        set((state) =>
          withoutItems(
            state,
            (row) => row === state.messages[key],
            (item) => item.taskId === taskId,
          ),
        ),

      removeStalePolaroidPendingMediaMessages: (sequences, { clearAllWhenEmpty = false } = {}) => {
        const pending = new Set(sequences.filter((sequence) => sequence != null).map(String));
        if (pending.size === 0 && !clearAllWhenEmpty) return;
        set((state) =>
          withoutItems(
            state,
            (row) => row.content_type === 'image',
            ({ loading, loadingVariant, sequence }) =>
              !!loading && loadingVariant === 'polaroid' && !pending.has(String(sequence)),
          ),
        );
      },

      setMessageFeedbackStatus: (sequence, feedback) =>
        set(({ feedbacks: { [sequence]: _, ...others } }) => ({
          feedbacks: feedback ? { ...others, [sequence]: feedback } : others,
        })),
      addMysteryMessageId: (id) =>
        set(({ mysteryMessageIds: ids }) => ({ mysteryMessageIds: ids.includes(id) ? ids : [...ids, id] })),
      removeMysteryMessageId: (id) =>
        set(({ mysteryMessageIds: ids }) => ({ mysteryMessageIds: ids.filter((other) => other !== id) })),
    };
  });

/** Pictures, and recordings that are still being understood, have nothing that could be sent again. */
export const isUnsent = (row: ChatMessage): boolean =>
  isLocal(row) && row.sender_type === 'user' && row.sentAfter !== undefined;

/** Keeps what was not sent on the device, and begins with what is there from before. */
function withUnsentMessages(
  chatKey: string,
  store: StoreApi<MessageStoreState>,
): StoreApi<MessageStoreState> {
  const begin = () => store.getState().addOrUpdateMessages(unsentLru.getItem(chatKey) ?? []);
  begin();
  store.subscribe(({ messages }, before) => {
    if (messages === before.messages) return;
    // Emptied with its user, whose words still wait for them if they are not forgotten in the same go.
    if (messages === store.getInitialState().messages)
      return queueMicrotask(() => isChatHeld(chatKey) && begin());
    const wasHeld = ({ id = '' }: ChatMessage) => !!(messages[id] ?? before.messages[id]);
    unsentLru.keep(chatKey, Object.values(messages).filter(isUnsent), wasHeld);
  });
  return store;
}

/**
 * The messages of one chat. Whatever shows or changes messages goes through its store. Components read it
 * with `useStore(getMsgCache(id), selector)`, and a row only its own record.
 */
export const getMsgCache = createChatCache((chatKey) => withUnsentMessages(chatKey, createMessageStore()));

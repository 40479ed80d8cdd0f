/** All that one opening of the comments has loaded, and what changes it. Each answer meets the state of its moment. */
import { createStore } from 'zustand/vanilla';
import { i18n } from '#/i18n/i18n';
import { i18nKey } from '#/i18n/i18nKey';
import { unionBy } from '#/lib/lists';
import { showToast } from '#/ui/toasts/showToast';
import { toastFailure } from '#/ui/toasts/toastFailure';
import {
  type CommentItem,
  type CommentTarget,
  deleteComment,
  getCommentDetail,
  getCommentList,
  likeComment,
  TOP_LEVEL,
  translateComment,
} from './commentApi';
import { withLike } from './withLike';

const PAGE_SIZE = 20;
const PINNED_THREAD_SIZE = 100;

export interface Thread {
  replies: CommentItem[];
  isExpanded: boolean;
  isLoading: boolean;
  page: number;
  hasMore: boolean;
}

export const EMPTY_THREAD: Thread = {
  replies: [],
  isExpanded: false,
  isLoading: false,
  page: 1,
  hasMore: false,
};

export interface Translation {
  content: string;
  show: boolean;
}

/** Of a text that has been measured. */
export interface Fold {
  /** Where it is cut; nothing for one that fits. */
  cut?: number;
  isOpen?: boolean;
}

interface BoardState {
  list: CommentItem[];
  /** What a notice has led to. */
  pinned?: CommentItem;
  total: number;
  /** The last one that has arrived; 0 before the first. */
  page: number;
  hasMore: boolean;
  request?: 'page' | 'refresh';
  hasFailed: boolean;
  /** All by the comments' ids. */
  threads: Record<string, Thread>;
  translations: Record<string, Translation>;
  folds: Record<string, Fold>;
}

/** A new post shifts the service's pages, and a comment then comes twice. */
const join = (...lists: CommentItem[][]) => unionBy<CommentItem>(...lists, 'comment_id');

export const shownComments = ({ pinned, list }: Pick<BoardState, 'pinned' | 'list'>): CommentItem[] =>
  pinned ? join([pinned], list) : list;

export const threadIdOf = ({ comment_id, root_id }: CommentItem): string =>
  root_id === TOP_LEVEL ? comment_id : root_id;

const silently = () => undefined;

export function createCommentBoard(target: CommentTarget) {
  const store = createStore<BoardState>()(() => ({
    list: [],
    total: 0,
    page: 0,
    hasMore: true,
    request: target.target_id ? 'page' : undefined,
    hasFailed: false,
    threads: {},
    translations: {},
    folds: {},
  }));
  const { getState: get, setState: set } = store;
  /** An answer that was on its way must not bring them back. */
  const deleted = new Set<string>();
  const alive = (list: CommentItem[]) => list.filter(({ comment_id }) => !deleted.has(comment_id));
  let lastRequest = 0;

  const threadOf = (id: string) => get().threads[id] ?? EMPTY_THREAD;
  const setThread = (id: string, change: Partial<Thread>) =>
    set({ threads: { ...get().threads, [id]: { ...threadOf(id), ...change } } });

  const fetchReplies = (root_id: string, page: number, size = PAGE_SIZE) =>
    getCommentList({ ...target, root_id, page, size, sort_by: 'time' });

  /** Changes a comment wherever it is shown. */
  function update(id: string, change: (comment: CommentItem) => CommentItem): void {
    const isIt = (comment: CommentItem) => comment.comment_id === id;
    const apply = (comment: CommentItem) => (isIt(comment) ? change(comment) : comment);
    const { list, pinned, threads } = get();
    set({ list: list.map(apply), pinned: pinned && apply(pinned) });
    for (const [root, { replies }] of Object.entries(threads)) {
      if (replies.some(isIt)) setThread(root, { replies: replies.map(apply) });
    }
  }

  const countReply = (id: string, step: number) =>
    update(id, (root) => ({ ...root, reply_count: Math.max(0, root.reply_count + step) }));

  /** A thread that has changed by the time of the answer keeps what it has. */
  async function previewReplies(comments: CommentItem[]): Promise<void> {
    const { threads } = get();
    const ids = comments.flatMap(({ comment_id: id, reply_count }) =>
      reply_count > 0 && threadOf(id).replies.length <= 1 ? id : [],
    );
    const answers = await Promise.all(ids.map((id) => fetchReplies(id, 1, 1).catch(silently)));
    ids.forEach((id, at) => {
      const replies = alive(answers[at]?.list ?? []);
      if (replies.length > 0 && get().threads[id] === threads[id]) setThread(id, { replies });
    });
  }

  /** Folded again. The first replies stay until they are fetched anew, or every row would jump. */
  const foldedThreads = (comments: CommentItem[]): BoardState['threads'] =>
    Object.fromEntries(
      comments.flatMap(({ comment_id: id, reply_count }) =>
        reply_count > 0 ? [[id, { ...EMPTY_THREAD, replies: threadOf(id).replies.slice(0, 1) }]] : [],
      ),
    );

  /** Takes the place of a request that is still running. */
  async function loadPage(page: number, request: 'page' | 'refresh'): Promise<void> {
    if (!target.target_id) return;
    const own = ++lastRequest;
    set({ request });
    const answer = await getCommentList({ ...target, page, size: PAGE_SIZE, sort_by: 'hot' }).catch(silently);
    if (own !== lastRequest) return;
    if (!answer) return set({ request: undefined, hasFailed: true });
    const { list, threads, pinned } = get();
    const isRefresh = request === 'refresh';
    const comments = isRefresh ? shownComments({ pinned, list: answer.list }) : answer.list;
    set({
      list: join(page === 1 ? [] : list, alive(answer.list)),
      total: answer.char_comment_count ?? 0,
      page,
      hasMore: answer.isFull,
      request: undefined,
      hasFailed: false,
      threads: isRefresh ? foldedThreads(comments) : threads,
    });
    previewReplies(comments);
  }

  async function loadPinned(comment_id: string, root_id?: string): Promise<void> {
    const isReply = !!root_id && root_id !== TOP_LEVEL && root_id !== comment_id;
    const pinned = await getCommentDetail({ comment_id: isReply ? root_id : comment_id });
    set({ pinned });
    if (!isReply) return previewReplies([pinned]);
    const { list: replies } = await fetchReplies(root_id, 1, PINNED_THREAD_SIZE);
    const opened = await getCommentDetail({ comment_id });
    setThread(root_id, { replies: join([opened], replies), isExpanded: true });
  }

  async function loadReplies(id: string, page: number): Promise<void> {
    if (threadOf(id).isLoading) return;
    setThread(id, { isLoading: true });
    const answer = await fetchReplies(id, page).catch(silently);
    // A refresh has begun the thread anew.
    if (!threadOf(id).isLoading) return;
    const replies = join(page === 1 ? [] : threadOf(id).replies, alive(answer?.list ?? []));
    setThread(id, {
      isLoading: false,
      ...(answer && { replies, page, hasMore: answer.isFull }),
      ...(answer && page === 1 && { isExpanded: true }),
    });
  }

  const refresh = () => loadPage(1, 'refresh');

  return {
    store,
    refresh,

    async open(commentId?: string, rootId?: string): Promise<void> {
      await Promise.all([commentId && loadPinned(commentId, rootId).catch(silently), loadPage(1, 'page')]);
    },

    async loadMore(): Promise<void> {
      const { request, hasMore, page } = get();
      if (!request && hasMore) await loadPage(page + 1, 'page');
    },

    async toggleThread(id: string): Promise<void> {
      if (threadOf(id).isExpanded) setThread(id, { isExpanded: false });
      else await loadReplies(id, 1);
    },

    async loadMoreReplies(id: string): Promise<void> {
      if (threadOf(id).hasMore) await loadReplies(id, threadOf(id).page + 1);
    },

    async like({ comment_id, is_liked }: CommentItem): Promise<void> {
      await likeComment(comment_id, !is_liked).then(() => {
        update(comment_id, (comment) => withLike(comment, !is_liked));
        showToast({ type: 'success', text2: i18n.t(is_liked ? 'Unlike success' : 'Like success') });
      }, silently);
    },

    setFold(comment_id: string, fold: Fold): void {
      set({ folds: { ...get().folds, [comment_id]: fold } });
    },

    async translate(comment_id: string): Promise<void> {
      const hold = (held: Translation) =>
        set({ translations: { ...get().translations, [comment_id]: held } });
      const held = get().translations[comment_id];
      if (held) return hold({ ...held, show: !held.show });
      try {
        hold({ content: (await translateComment({ comment_id })).translated_content, show: true });
        showToast({ type: 'success', text2: i18n.t('Translation success') });
      } catch (error) {
        toastFailure(error, i18nKey('Translation failed, please try again.'));
      }
    },

    /** Puts the user's new comment first: in the list, or in the thread that it was sent to. */
    async showPosted(comment_id: string, threadId?: string): Promise<void> {
      const comment = await getCommentDetail({ comment_id }).catch(silently);
      if (!comment) return;
      if (threadId) {
        countReply(threadId, 1);
        return setThread(threadId, { replies: join([comment], threadOf(threadId).replies) });
      }
      const { list, total } = get();
      const longer = join([comment], list);
      set({ list: longer, total: total + longer.length - list.length });
    },

    /** Rejects when the service refuses. */
    async remove({ comment_id, root_id }: CommentItem): Promise<void> {
      await deleteComment({ comment_id });
      deleted.add(comment_id);
      const { list, pinned, total } = get();
      set({ list: alive(list), pinned: pinned && alive([pinned])[0] });
      if (root_id === TOP_LEVEL) set({ total: Math.max(0, total - 1) });
      else {
        countReply(root_id, -1);
        setThread(root_id, { replies: alive(threadOf(root_id).replies) });
      }
      refresh();
    },
  };
}

export type CommentBoard = ReturnType<typeof createCommentBoard>;

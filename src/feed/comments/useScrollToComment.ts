import type { LegendListRef } from '@legendapp/list/react-native';
import { type RefObject, useEffect, useState } from 'react';
import type { View } from 'react-native';
import type { CommentItem } from './commentApi';
import { type CommentBoard, shownComments, threadIdOf } from './createCommentBoard';

/** By then the keyboard has taken its room. */
const DELAY_MS = 300;

/** Brings the first comment of a thread to the top of the list. */
export function scrollToThread(
  list: RefObject<LegendListRef | null>,
  board: CommentBoard,
  comment: CommentItem,
): void {
  const index = shownComments(board.store.getState()).findIndex(
    ({ comment_id }) => comment_id === threadIdOf(comment),
  );
  if (index >= 0) list.current?.scrollToIndex({ index, animated: true });
}

/** Brings the comment that is being answered to the top of the list. Gives what the rows register with. */
export function useScrollToComment(
  list: RefObject<LegendListRef | null>,
  board: CommentBoard,
  comment?: CommentItem,
) {
  const [rows] = useState(() => new Map<string, View>());

  useEffect(() => {
    if (!comment) return;
    const timer = setTimeout(() => {
      if (!list.current) return;
      const row = rows.get(comment.comment_id)?.getBoundingClientRect();
      if (row) {
        const frame = (list.current.getNativeScrollRef() as unknown as View).getBoundingClientRect();
        const offset = Math.max(0, list.current.getState().scroll + row.top - frame.top);
        return list.current.scrollToOffset({ offset, animated: true });
      }
      scrollToThread(list, board, comment);
    }, DELAY_MS);
    return () => clearTimeout(timer);
  }, [comment, list, board, rows]);

  return (commentId: string, view: View | null) => {
    if (view) rows.set(commentId, view);
    else rows.delete(commentId);
  };
}

import type { CommentItem } from './commentApi';

/** A copy that has this state already has counted it too. */
export const withLike = (comment: CommentItem, is_liked: boolean): CommentItem =>
  comment.is_liked === is_liked
    ? comment
    : { ...comment, is_liked, like_count: Math.max(0, comment.like_count + (is_liked ? 1 : -1)) };

import { ApiResponseError } from '#/net/apiResponse';
import type { CommentTarget } from './commentApi';

const WINDOW_MS = 60_000;
const MOST_POSTS = 2;
const TOO_MANY_REQUESTS = 429;

/** The posts of the last minute, by user and target. It outlives the page, or reopening would lift the limit. */
const commentPostHistory = new Map<string, { ts: number; content: string }[]>();

export const postingKey = (userId: string | null | undefined, target: CommentTarget): string =>
  `${userId || 'anonymous'}_${target.target_type}_${target.target_id}`;

function recentPosts(key: string) {
  const recent = (commentPostHistory.get(key) ?? []).filter(({ ts }) => Date.now() - ts < WINDOW_MS);
  if (recent.length > 0) commentPostHistory.set(key, recent);
  else commentPostHistory.delete(key);
  return recent;
}

export function mayPost(key: string, content: string): boolean {
  const recent = recentPosts(key);
  return recent.length < MOST_POSTS && recent.every((post) => post.content !== content);
}

export function notePost(key: string, content: string): void {
  commentPostHistory.set(key, [...recentPosts(key), { ts: Date.now(), content }]);
}

/** The service's own refusal of too many posts. */
export function isCommentRateLimitError(error: unknown): boolean {
  if (error instanceof ApiResponseError) {
    const { code, msg = '' } = error.response.data ?? {};
    if (code === TOO_MANY_REQUESTS || /too many requests|操作频繁/i.test(msg)) return true;
  }
  return (error as { response?: { status?: number } } | null)?.response?.status === TOO_MANY_REQUESTS;
}

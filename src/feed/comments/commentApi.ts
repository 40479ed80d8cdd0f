import { listOf, recordsOf } from '#/lib/shapes';
import { authPost, postForEnvelope } from '#/net/authClient';
import { whileMaking } from '#/net/http';
import { formOf, postForm } from '#/net/postForm';
import { authRead } from '#/net/reads';
import { requireData } from '#/net/requireData';
import { deleteOnce, turnOnce } from '#/net/sendOnce';
import { appendFile, type FormFile } from '#/platform/files/files';

/** What a thread of comments belongs to. */
export const CommentTargetType = { Character: 1, Story: 2 } as const;
export type CommentTargetType = (typeof CommentTargetType)[keyof typeof CommentTargetType];

/** The `root_id` of a comment that answers none. */
export const TOP_LEVEL = '0';

export const LONGEST_COMMENT = 500;

export interface CommentAuthor {
  user_id: string;
  nickname: string;
  avatar_url?: string;
}

/** A comment or a reply. Replies are not nested: all of a thread have its first comment as their root. */
export interface CommentItem {
  comment_id: string;
  root_id: string;
  content: string;
  /** Only the first is shown. */
  image_urls?: string[];
  user: CommentAuthor;
  /** Of a reply: who is answered. */
  parent_user?: CommentAuthor;
  like_count: number;
  is_liked: boolean;
  reply_count: number;
  /** Unix seconds. */
  created_at: number;
}

export interface CommentPage {
  list: CommentItem[];
  /** Another page may follow. The list can be shorter than what the service sent. */
  isFull: boolean;
  /** Of the whole character or story. */
  char_comment_count: number;
}

export interface CommentTarget {
  target_type: CommentTargetType;
  target_id: string;
}

interface Thread extends CommentTarget {
  /** The first comment of a thread; none for the top level. */
  root_id?: string;
}

export interface CommentListRequest extends Thread {
  /** From 1. */
  page: number;
  size: number;
  sort_by: 'hot' | 'time';
}

export interface NewComment extends Thread {
  content: string;
  /** The comment that is answered. */
  parent_id?: string;
  image?: FormFile;
}

type OfComment = { comment_id: string };

const author: CommentAuthor = { user_id: '', nickname: '', avatar_url: '' };
const comment: CommentItem = {
  comment_id: '',
  root_id: '',
  content: '',
  image_urls: [''],
  user: author,
  parent_user: author,
  like_count: 0,
  is_liked: false,
  reply_count: 0,
  created_at: 0,
};

/** A row can't be drawn without an id and an author. */
const wholeComments = (list?: CommentItem[] | null) => recordsOf(listOf(comment, list), 'comment_id', 'user');

export async function getCommentList(request: CommentListRequest): Promise<CommentPage> {
  const body = { ...request, root_id: request.root_id || TOP_LEVEL };
  const page = requireData(await authRead<CommentPage>('/comment/list', body), 'No comment data');
  return { ...page, list: wholeComments(page.list), isFull: (page.list?.length ?? 0) >= request.size };
}

export async function getCommentDetail(request: OfComment): Promise<CommentItem> {
  const answer = await authRead<CommentItem>('/comment/detail', request);
  return requireData(wholeComments(answer && [answer])[0], 'Get comment detail failed');
}

export async function publishComment(comment: NewComment): Promise<OfComment> {
  const form = formOf({
    target_type: String(comment.target_type),
    target_id: comment.target_id,
    content: comment.content,
    root_id: comment.root_id || undefined,
    parent_id: comment.parent_id || undefined,
  });
  if (comment.image) await appendFile(form, 'image', comment.image);
  const { data } = await postForm<OfComment>('/comment/publish', form);
  return requireData(data, 'Publish comment failed');
}

/** Likes the comment, or takes the like back. */
export const likeComment = (comment_id: string, isLiked: boolean) =>
  turnOnce(
    `like comment ${comment_id}`,
    async () => requireData(await authPost('/comment/like', { comment_id }), 'Like comment failed'),
    async () => (await getCommentDetail({ comment_id })).is_liked === isLiked,
  );

export const translateComment = async (request: OfComment) =>
  requireData(
    await authPost<{ translated_content: string }>('/comment/translate', request, whileMaking),
    'Translate comment failed',
  );

export const deleteComment = (request: OfComment) =>
  deleteOnce(`comment ${request.comment_id}`, () => authPost('/comment/delete', request));

export const reportComment = (request: OfComment & { reason: string }) =>
  postForEnvelope('/comment/report', request);

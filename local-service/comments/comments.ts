import { nowInSeconds } from '../clock';
import { Ties } from '../profile/ties';

export const TOP_LEVEL = '0';

export interface Comment {
  id: string;
  /** Id of the character or story. */
  targetId: string;
  rootId: string;
  /** Ids of users. */
  author: string;
  answered?: string;
  content: string;
  /** In English, where the content is not. */
  translation?: string;
  /** A path on this service. */
  image?: string;
  /** Of people who have no account here. */
  otherLikes: number;
  /** Seconds since 1970. */
  createdAt: number;
}

/** In the order in which they were written. */
const comments = new Map<string, Comment>();
let lastId = 0;

export const commentLikes = new Ties();

type NewComment = Pick<Comment, 'targetId' | 'author' | 'content'> &
  Partial<Pick<Comment, 'translation' | 'image' | 'otherLikes' | 'createdAt'>> & { parent?: Comment };

/** The first comment of the thread that a comment belongs to. */
export const threadIdOf = ({ id, rootId }: Comment): string => (rootId === TOP_LEVEL ? id : rootId);

export function addComment({ parent, ...fields }: NewComment): Comment {
  lastId += 1;
  const comment = {
    id: String(lastId),
    rootId: parent ? threadIdOf(parent) : TOP_LEVEL,
    answered: parent?.author,
    otherLikes: 0,
    createdAt: nowInSeconds(),
    ...fields,
  };
  comments.set(comment.id, comment);
  return comment;
}

export const findComment = (id: string): Comment | undefined => comments.get(id);

export const allComments = (): Comment[] => [...comments.values()];

export const commentsOf = (targetId: string, rootId = TOP_LEVEL): Comment[] =>
  allComments().filter((comment) => comment.targetId === targetId && comment.rootId === rootId);

export const likeCountOf = ({ id, otherLikes }: Comment): number => otherLikes + commentLikes.to(id).length;

/** Its replies go with it. */
export function removeComment(comment: Comment): void {
  for (const { id } of [comment, ...commentsOf(comment.targetId, comment.id)]) comments.delete(id);
}

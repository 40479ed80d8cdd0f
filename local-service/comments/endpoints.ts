import type { CommentItem } from '#/feed/comments/commentApi';
import { perUser, type ServiceUser } from '../accounts/users';
import { knownCharacter, knownStory } from '../catalogue/catalogue';
import { highestFirst } from '../catalogue/lists';
import { maySee } from '../catalogue/made';
import type { Character, Story } from '../catalogue/types';
import { nowInSeconds } from '../clock';
import { type Endpoints, forUser, invalid, pageOf, Refusal, type UserCall } from '../endpoint';
import { type Deed, tellOwner } from '../inbox/inbox';
import { knownPerson } from '../profile/people';
import { addFile } from '../uploads/uploads';
import { noteDeed } from '../wallet/deeds';
import {
  addComment,
  type Comment,
  commentLikes,
  commentsOf,
  findComment,
  likeCountOf,
  removeComment,
  TOP_LEVEL,
  threadIdOf,
} from './comments';
import './samples';
import { findCharacter, findStory } from '../catalogue/catalogue';

const LONGEST_TEXT = 500;
const POSTS_A_MINUTE = 5;
const MISSION_WORDS = 10;
const TOO_MANY_REQUESTS = 429;

const postTimesOf = perUser((): number[] => []);

function knownTarget({ body, user }: UserCall): Character | Story {
  const type = Number(body.target_type);
  if (type !== 1 && type !== 2) throw invalid('Invalid target type');
  const target = type === 1 ? knownCharacter(body.target_id) : knownStory(body.target_id);
  if (!maySee(target, user)) throw invalid('Character does not exist');
  return target;
}

const workOf = ({ targetId }: Comment) => findStory(targetId) ?? findCharacter(targetId);

/** A comment is as private as what it is about, and goes with it. */
function knownComment(id: unknown, user: ServiceUser): Comment {
  const comment = findComment(String(id));
  const work = comment && workOf(comment);
  if (!work || !maySee(work, user)) throw invalid('Comment does not exist');
  return comment;
}

function commentRecord(comment: Comment, { user, origin }: UserCall): CommentItem {
  const person = (id: string) => {
    const { user_id, nickname, avatar_url } = knownPerson(id, origin);
    return { user_id, nickname, avatar_url };
  };
  return {
    comment_id: comment.id,
    root_id: comment.rootId,
    content: comment.content,
    image_urls: comment.image ? [origin + comment.image] : [],
    user: person(comment.author),
    parent_user: comment.answered ? person(comment.answered) : undefined,
    like_count: likeCountOf(comment),
    is_liked: commentLikes.has(user.id, comment.id),
    reply_count: commentsOf(comment.targetId, comment.id).length,
    created_at: comment.createdAt,
  };
}

const deedOf = (scene: Deed['scene'], { id, rootId, targetId }: Comment): Deed => ({
  scene,
  comment_id: id,
  root_id: rootId,
  [findStory(targetId) ? 'story_id' : 'character_id']: targetId,
});

async function keepPicture(user: ServiceUser, file: unknown): Promise<string | undefined> {
  if (file === undefined) return undefined;
  if (!(file instanceof File) || !/^image\/(jpeg|png|webp|gif)$/.test(file.type)) {
    throw invalid('This file is not accepted');
  }
  const bytes = Buffer.from(await file.arrayBuffer());
  return `/media/uploads/${addFile({ owner: user.id, type: file.type, name: file.name }, bytes)}`;
}

export const commentEndpoints: Endpoints = {
  /** By time, a thread reads from its beginning; of equally hot comments, the latest is first. */
  '/comment/list': forUser((call) => {
    const { id } = knownTarget(call);
    const found = commentsOf(id, call.body.root_id || TOP_LEVEL);
    const sorted = call.body.sort_by === 'time' ? found : highestFirst(found.reverse(), likeCountOf);
    return {
      list: pageOf(sorted, call.body, 1).map((comment) => commentRecord(comment, call)),
      char_comment_count: commentsOf(id).length,
    };
  }),

  '/comment/detail': forUser((call) => commentRecord(knownComment(call.body.comment_id, call.user), call)),

  '/comment/publish': forUser(async (call) => {
    const { body, user } = call;
    const target = knownTarget(call);
    // A form writes each line break as two signs.
    const content = String(body.content ?? '')
      .replaceAll('\r\n', '\n')
      .trim();
    if (!content) throw invalid('The comment is empty');
    if (content.length > LONGEST_TEXT) throw invalid('The comment is too long');
    const parent = body.parent_id || body.root_id ? knownComment(body.parent_id, user) : undefined;
    if (parent && (parent.targetId !== target.id || threadIdOf(parent) !== body.root_id)) {
      throw invalid('Comment does not exist');
    }
    if (postTimesOf(user).filter((time) => nowInSeconds() - time < 60).length >= POSTS_A_MINUTE) {
      throw new Refusal(TOO_MANY_REQUESTS, 'Too many requests');
    }
    const image = await keepPicture(user, body.image);
    const comment = addComment({ targetId: target.id, author: user.id, content, parent, image });
    postTimesOf(user).push(comment.createdAt);
    if (content.split(/\s+/).length >= MISSION_WORDS) noteDeed(user, 'comment');
    if (parent) tellOwner(parent.author, user, content, deedOf('reply_comment', comment));
    else tellOwner(target.creator, user, content, deedOf('comment_character', comment));
    return { comment_id: comment.id };
  }),

  '/comment/like': forUser(({ body, user }) => {
    const comment = knownComment(body.comment_id, user);
    const is_liked = commentLikes.toggle(user.id, comment.id);
    if (is_liked) tellOwner(comment.author, user, comment.content, deedOf('like_comment', comment));
    return { is_liked };
  }),

  '/comment/translate': forUser(({ body, user }) => {
    const { translation, content } = knownComment(body.comment_id, user);
    return { translated_content: translation ?? content };
  }),

  '/comment/delete': forUser(({ body, user }) => {
    const comment = knownComment(body.comment_id, user);
    if (user.id !== comment.author && user.id !== workOf(comment)?.creator) {
      throw invalid('No permission to delete this comment');
    }
    removeComment(comment);
  }),

  '/comment/report': forUser(({ body, user }) => {
    knownComment(body.comment_id, user);
    if (!String(body.reason ?? '').trim()) throw invalid('A report needs a reason');
  }),
};

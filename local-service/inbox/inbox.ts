import { findUser, perUser, type ServiceUser } from '../accounts/users';
import { nowInSeconds } from '../clock';

export type InboxList = 'system' | 'user' | 'engagement';

/** What somebody did, and to what. */
export interface Deed {
  scene: 'reply_comment' | 'like_comment' | 'comment_character' | 'liked_work' | 'favorited_work';
  comment_id?: string;
  /** The first comment of the thread; "0" when the comment is that itself. */
  root_id?: string;
  character_id?: string;
  story_id?: string;
}

export interface InboxMessage {
  message_id: string;
  list: InboxList;
  title: string;
  content: string;
  /** Addresses, or paths on this service. A deed has none: its pictures follow from its ids. */
  image: string[];
  video_urls: string[];
  send_time: number;
  /** 0 while it is unread. */
  read_time: number;
  data?: Deed & { uid: string };
}

/** A user's messages of all three lists, in the order in which they were put in. */
export const inboxOf = perUser((): InboxMessage[] => []);

let lastId = 0;

type NewMessage = Pick<InboxMessage, 'list' | 'title' | 'content'> & Partial<InboxMessage>;

/** The one way into an inbox. */
export function addToInbox(user: ServiceUser, fields: NewMessage): InboxMessage {
  lastId += 1;
  const message = {
    message_id: String(lastId),
    image: [],
    video_urls: [],
    send_time: nowInSeconds(),
    read_time: 0,
    ...fields,
  };
  inboxOf(user).push(message);
  return message;
}

/** Tells the owner of a work or a comment what somebody did with it. Nobody is told of their own deed. */
export function tellOwner(ownerId: string, actor: ServiceUser, content: string, deed: Deed): void {
  const owner = findUser(ownerId);
  if (!owner || owner === actor) return;
  const title = actor.record.nickname;
  addToInbox(owner, { list: 'engagement', title, content, data: { ...deed, uid: actor.id } });
}

import { fittingFields, isRecord, recordsOf, textsOf } from '#/lib/shapes';
import { authPost } from '#/net/authClient';
import { isGooglePlay } from '#/net/buildChannel';
import { authRead } from '#/net/reads';
import { requireData } from '#/net/requireData';
import { sendOnce } from '#/net/sendOnce';

export type MessageId = string | number;

/** A notice in one of the inbox's three lists. */
export interface InboxMessage {
  message_id: MessageId;
  /** Markdown; of an engagement message the name of who did something. */
  title: string;
  /** Markdown, or the text of a comment. */
  content: string;
  /** The picture beside the message; of an engagement message who did something, then what it was done to. */
  image?: string[];
  /** Unix seconds. */
  send_time: number;
  /** 0 while it is unread. */
  read_time?: number;
  /** Only of engagement messages. */
  data?: Engagement;
}

export interface Engagement {
  scene: 'reply_comment' | 'like_comment' | 'comment_character' | 'liked_work' | 'favorited_work';
  uid?: MessageId;
  comment_id?: MessageId;
  /** The first comment of the thread; 0 when the comment is that itself. */
  root_id?: MessageId;
  character_id?: MessageId;
  /** Another name for `character_id`. */
  cid?: MessageId;
  story_id?: MessageId;
}

export interface InboxMessagePage {
  list: InboxMessage[];
  /** Of the whole list. */
  total: number;
}

export interface InboxMessageDetail extends InboxMessage {
  video_urls?: string[];
}

export interface InboxUnreadStatus {
  /** Any of the others. */
  unread_messages: boolean;
  unread_system_messages: boolean;
  unread_user_messages: boolean;
  unread_engagement_messages: boolean;
}

interface ListRequest {
  size: number;
  /** From 0. */
  page: number;
  platform: string;
}

const platform = isGooglePlay ? 'google_play' : 'apk';

const blank = { title: '', content: '', send_time: 0 };

const checked = (message: InboxMessage): InboxMessage => ({
  ...blank,
  ...fittingFields(message, { ...blank, read_time: 0 }),
  message_id: message.message_id,
  // A picture is known by its place, so a bad one leaves a gap.
  image: Array.isArray(message.image) ? message.image.map((url) => (typeof url === 'string' ? url : '')) : [],
  data: isRecord(message.data) ? message.data : undefined,
});

const detailOf =
  (path: string) =>
  async (message_id: MessageId): Promise<InboxMessageDetail> => {
    const detail = requireData(await authRead<InboxMessageDetail>(path, { message_id }), 'No message data');
    return { ...checked(detail), video_urls: textsOf(detail.video_urls) };
  };

const pageOf =
  (path: string) =>
  async (request: ListRequest): Promise<InboxMessagePage> => {
    const page = await authRead<InboxMessagePage | null>(path, request);
    return { list: recordsOf(page?.list).map(checked), total: Number(page?.total) || 0 };
  };

/** Gives the key of a page of the list; its `req` is what the service is asked for. */
const pageKeyOf =
  (endpoint: string) => (request: Pick<ListRequest, 'size'>, user_id: string) => (page: number) => ({
    endpoint,
    req: { ...request, page, platform },
    user_id,
  });

const systemList = '/system_message_notification/sent_messages';
export const getSystemMessageList = pageOf(systemList);
export const getSystemMessageListKey = pageKeyOf(systemList);

const userList = '/user_message_notification/sent_messages';
export const getUserMessageList = pageOf(userList);
export const getUserMessageListKey = pageKeyOf(userList);

const engagementList = '/engagement_message_notification/sent_messages';
export const getEngagementMessageList = pageOf(engagementList);
export const getEngagementMessageListKey = pageKeyOf(engagementList);

/** The service counts a message as read once its detail was fetched. */
export const getSystemMessageDetail = detailOf('/system_message_notification/detail');
export const getSystemMessageDetailKey = (id: MessageId) => `/system_message_notification/detail?id=${id}`;

export const getUserMessageDetail = detailOf('/user_message_notification/detail');
export const getUserMessageDetailKey = (id: MessageId) => `/user_message_notification/detail?id=${id}`;

export const readAllMessages = (types: ('system' | 'user' | 'engagement')[]) =>
  sendOnce(`read all ${types}`, () => authPost('/message/notification/read_all', { types }));

export const getUnreadMessageStatus = () =>
  authRead<InboxUnreadStatus>('/message/notification/get_unread_status', { platform });

/** Not the address that it comes from. */
export const getUnreadMessageStatusKey = (userId: string) => ({
  endpoint: '/system_message_notification/read_status',
  userId,
});

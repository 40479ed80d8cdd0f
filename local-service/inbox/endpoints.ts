import { findCharacter, findStory } from '../catalogue/catalogue';
import { avatarUrl, picturesOf } from '../catalogue/records';
import { nowInSeconds } from '../clock';
import { type Endpoints, forUser, invalid, pageOf } from '../endpoint';
import { type InboxList, type InboxMessage, inboxOf } from './inbox';
import './samples';

const addressOf = (path: string, origin: string) => (path.startsWith('/') ? origin + path : path);

function picturesOfDeed(
  { uid, character_id = '', story_id = '' }: NonNullable<InboxMessage['data']>,
  origin: string,
) {
  const work = findCharacter(character_id) ?? findStory(story_id);
  return [avatarUrl(uid, origin), ...(work ? [picturesOf(work, origin).face_url] : [])];
}

const sent = (
  { message_id, title, content, image, send_time, read_time, data }: InboxMessage,
  origin: string,
) => ({
  message_id,
  title,
  content: data ? content : content.replaceAll('](/', `](${origin}/`),
  image: data ? picturesOfDeed(data, origin) : image.map((path) => addressOf(path, origin)),
  send_time,
  read_time,
  // Ids that don't apply are sent all the same.
  data: data && { comment_id: '0', root_id: '0', character_id: '0', story_id: '0', ...data },
});

const messages = (list: InboxList) =>
  forUser(({ user, body, origin }) => {
    const newestFirst = inboxOf(user)
      .filter((message) => message.list === list)
      .reverse()
      .sort((a, b) => b.send_time - a.send_time);
    return {
      list: pageOf(newestFirst, body).map((message) => sent(message, origin)),
      total: newestFirst.length,
    };
  });

const detail = (list: InboxList) =>
  forUser(({ user, body, origin }) => {
    const message = inboxOf(user).find((one) => one.list === list && one.message_id === body.message_id);
    if (!message) throw invalid('Message does not exist');
    message.read_time ||= nowInSeconds();
    return {
      ...sent(message, origin),
      video_urls: message.video_urls.map((path) => addressOf(path, origin)),
    };
  });

export const inboxEndpoints: Endpoints = {
  '/message/notification/get_unread_status': forUser(({ user }) => {
    const unread = new Set(inboxOf(user).flatMap(({ list, read_time }) => (read_time ? [] : list)));
    return {
      unread_messages: unread.size > 0,
      unread_system_messages: unread.has('system'),
      unread_user_messages: unread.has('user'),
      unread_engagement_messages: unread.has('engagement'),
    };
  }),
  '/message/notification/read_all': forUser(({ user, body }) => {
    if (!Array.isArray(body.types)) throw invalid('Invalid types');
    for (const message of inboxOf(user)) {
      if (body.types.includes(message.list)) message.read_time ||= nowInSeconds();
    }
  }),
  '/system_message_notification/sent_messages': messages('system'),
  '/system_message_notification/detail': detail('system'),
  '/user_message_notification/sent_messages': messages('user'),
  '/user_message_notification/detail': detail('user'),
  '/engagement_message_notification/sent_messages': messages('engagement'),
};

/*
 * Tells a user which lists of the inbox hold something unread, marks whole lists as read, and adds
 * a welcome message as sample data.
 */
import { nowInSeconds } from '../clock';
import { type Endpoints, forUser } from '../endpoint';
import { addToInbox, inboxOf } from '../inbox/inbox';
import { addSample } from '../samples';

export const inboxEndpoints: Endpoints = {
  '/message/notification/get_unread_status': forUser(({ user }) => {
    // Messages with a read_time add nothing, so a list is in the set as soon as one of its
    // messages is unread.
    const unread = new Set(inboxOf(user).flatMap(({ list, read_time }) => (read_time ? [] : list)));
    return {
      unread_messages: unread.size > 0,
      unread_system_messages: unread.has('system'),
      unread_user_messages: unread.has('user'),
      unread_engagement_messages: unread.has('engagement'),
    };
  }),
  '/message/notification/read_all': forUser(({ user, body }) => {
    for (const message of inboxOf(user)) {
      // A message that was read before keeps its first time.
      if (body.types.includes(message.list)) message.read_time ||= nowInSeconds();
    }
  }),
};

addSample((demo) => {
  addToInbox(demo, { list: 'system', title: 'Welcome to Wexly', content: 'We are glad that you are here.' });
});

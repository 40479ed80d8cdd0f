import { type Endpoints, forUser } from '../endpoint';
import { FINISHED_ACCOUNT, perUser } from '../users';

/** The lists with something unread. Only the account that is set up already has got a message. */
const unreadOf = perUser(
  ({ record }) => new Set<unknown>(record.email === FINISHED_ACCOUNT ? ['system'] : []),
);

export const inboxEndpoints: Endpoints = {
  '/message/notification/get_unread_status': forUser(({ user }) => {
    const unread = unreadOf(user);
    return {
      unread_messages: unread.size > 0,
      unread_system_messages: unread.has('system'),
      unread_user_messages: unread.has('user'),
      unread_engagement_messages: unread.has('engagement'),
    };
  }),
  '/message/notification/read_all': forUser(({ user, body }) => {
    for (const type of body.types) unreadOf(user).delete(type);
  }),
};

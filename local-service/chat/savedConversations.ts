import { type Endpoints, forUser, invalid, type UserCall } from '../endpoint';
import { roleIn } from '../roleCards/roleCards';
import { storedUrl } from '../uploads/uploads';
import type { Conversation } from './Conversation';
import { type Chat, chatOf, chatsOf } from './chats';

function recordOf(chat: Chat, conversation: Conversation, origin: string) {
  const is_active = conversation === chat.active;
  const role = is_active ? roleIn(chat.user, chat.partner.id) : conversation.role;
  return {
    conversation_id: conversation.id,
    conversation_name: conversation.name,
    is_active,
    is_root_conversation: conversation.isRoot,
    last_message_content: conversation.said.at(-1)?.content ?? '',
    last_message_time: conversation.newest?.timestamp ?? 0,
    role_nickname: role?.nickname ?? chat.user.record.nickname,
    role_card_pic: storedUrl(role?.role_pic ?? '', origin),
  };
}

/** Conversations are named by their own id, in whatever chat they are. */
function findConversation({ body, user }: UserCall): { chat: Chat; conversation: Conversation } {
  for (const chat of chatsOf(user)) {
    const conversation = chat.conversations.find(({ id }) => id === body.conversation_id);
    if (conversation) return { chat, conversation };
  }
  throw invalid('Conversation does not exist');
}

const done = { message: 'success' };

export const savedConversationEndpoints: Endpoints = {
  '/conversation/branch': forUser(({ body, user }) => {
    const sequence = Number(body.branch_from_sequence);
    const chat = chatOf(user, body.character_id);
    if (!chat.active.find(sequence)) throw invalid('Message does not exist');
    return { initial_messages: chat.branch(sequence, String(body.conversation_name)).messages };
  }),
  '/conversation/list': forUser(({ body, user, origin }) => {
    const chat = chatOf(user, body.character_id);
    const saved = chat.conversations.filter((conversation) => conversation !== chat.active);
    return {
      active_conversation: recordOf(chat, chat.active, origin),
      saved_conversations: saved.reverse().map((conversation) => recordOf(chat, conversation, origin)),
    };
  }),
  '/conversation/switch': forUser((call) => {
    const { chat, conversation } = findConversation(call);
    chat.putAway();
    chat.active = conversation;
    return done;
  }),
  '/conversation/rename': forUser((call) => {
    findConversation(call).conversation.name = String(call.body.conversation_name ?? '');
    return done;
  }),
  '/conversation/delete': forUser((call) => {
    const { chat, conversation } = findConversation(call);
    if (conversation === chat.active) throw invalid('The open conversation cannot be deleted');
    chat.conversations = chat.conversations.filter((other) => other !== conversation);
    return done;
  }),
};

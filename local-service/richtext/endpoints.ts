import type { StoredMessage } from '../chat/Conversation';
import { addMessages, type Chat, chatOf } from '../chat/chats';
import { begin, chatIn, frames, knownMessage, retelling, type Writing } from '../chat/writing';
import { DAY_MS, earlier } from '../clock';
import { type Endpoints, EventStream, forUser, invalid, type UserCall } from '../endpoint';
import { addSample } from '../samples';

function richChatIn(call: UserCall): Chat {
  const chat = chatIn(call);
  if (!chat.html) throw invalid('This character is not written in HTML');
  return chat;
}

const recordOf = (message: StoredMessage) => ({
  ...message,
  sequence: String(message.sequence),
  type: 'message',
});

/** Without regard to tags, as a model writes. Code goes by faster than words. */
const inPieces = (text: string): string[] =>
  text
    .split(/(<html-box>[\s\S]*?<\/html-box>|<style>[\s\S]*?<\/style>)/)
    .flatMap((part, place) => part.match(place % 2 ? /[\s\S]{1,120}/gu : /[\s\S]{1,13}/gu) ?? []);

const stream = (start: (call: UserCall, chat: Chat) => Writing) =>
  forUser((call) => new EventStream(frames(call, () => start(call, richChatIn(call)), inPieces)));

/** The reply keeps its number. */
function retell(call: UserCall, chat: Chat): Writing {
  const { reply, ...wording } = retelling(call, chat);
  return {
    ...wording,
    number: reply.sequence,
    rise: {},
    finish: () => Object.assign(reply, { content: wording.text }),
  };
}

export const richtextEndpoints: Endpoints = {
  '/chat/richtext/history': forUser((call) => {
    const { id, messages } = richChatIn(call).active;
    const before = Number(call.body.sequence) || Infinity;
    const size = Number(call.body.size) || 20;
    const older = messages.filter(({ sequence }) => sequence < before);
    return {
      messages: older.slice(-size).reverse().map(recordOf),
      has_more: older.length > size,
      conversation_id: id,
    };
  }),

  '/chat/richtext/clear': forUser((call) => {
    const { active } = richChatIn(call);
    active.cutAfter(knownMessage(active, call.body.sequence ?? 0).sequence);
  }),

  '/chat/richtext/edit': forUser((call) => {
    const { conversation_id, sequence, new_content } = call.body;
    const { active } = richChatIn(call);
    if (conversation_id !== active.id) throw invalid('Conversation does not exist');
    if (typeof new_content !== 'string' || !new_content.trim()) throw invalid('Invalid content');
    knownMessage(active, sequence).content = new_content;
  }),

  '/chat/richtext/completions': stream((call) => begin(call, String(call.body.content ?? ''))),
  '/chat/richtext/reply_msg': stream((call) => begin(call)),
  '/chat/richtext/retell': stream(retell),
};

const ASTER = '1205';
const said = [
  'Hello, Aster.',
  'How is the lamp tonight?',
  '"Do you ever sleep?" *I pull up a chair.*',
  'Thank you for waiting up.',
  'Who was the last ship?',
];

// A hundred messages, for paging back.
addSample((demo) => {
  const chat = chatOf(demo, ASTER);
  earlier(2 * DAY_MS, () => {
    for (let round = 0; round < 50; round += 1) {
      const content = said[round % said.length]!;
      addMessages(demo, ASTER, [
        { sender_type: 'user', receiver_type: 'character', content },
        { content: chat.compose(content) },
      ]);
    }
  });
});

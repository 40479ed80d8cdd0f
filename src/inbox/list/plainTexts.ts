import { convertToPlainText } from '#/inbox/convertToPlainText';
import type { InboxMessage } from '#/inbox/inboxApi';

const known = new WeakMap<InboxMessage, Pick<InboxMessage, 'title' | 'content'>>();

/** Rows come and go while the list scrolls; a message is parsed once. */
export function plainTextsOf(message: InboxMessage) {
  const texts = known.get(message) ?? {
    title: convertToPlainText(message.title),
    content: convertToPlainText(message.content),
  };
  known.set(message, texts);
  return texts;
}

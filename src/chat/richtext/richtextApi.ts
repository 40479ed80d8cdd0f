import type { RichtextHistoryPage, RichtextMessage } from '#/chatdata/richtextTypes';
import { isAfter } from '#/chatdata/state/sequences';
import { i18n } from '#/i18n/i18n';
import { recordsOf } from '#/lib/shapes';
import { authPost } from '#/net/authClient';
import { BASE_API_URL } from '#/net/http';
import { authRead } from '#/net/reads';
import { requireData } from '#/net/requireData';
import { sendOnce } from '#/net/sendOnce';

export const chatRichtextCompletionsUrl = `${BASE_API_URL}/chat/richtext/completions`;
export const chatRichtextRetellUrl = `${BASE_API_URL}/chat/richtext/retell`;
export const chatRichtextContinueUrl = `${BASE_API_URL}/chat/richtext/reply_msg`;

interface HistoryRequest {
  character_id: string;
  /** "0" asks for the newest page; any other for the page before that message. */
  sequence: string;
  size: number;
  language_code: string;
}

/** Numbers are compared as texts, and the page draws nothing but texts. */
export const messagesOf = (records: RichtextMessage[] | undefined): RichtextMessage[] =>
  recordsOf(records, 'sequence').map((record) => ({
    ...record,
    sequence: String(record.sequence),
    content: String(record.content ?? ''),
  }));

export async function chatRichtextHistory(request: HistoryRequest): Promise<RichtextHistoryPage> {
  const page = requireData(
    await authRead<RichtextHistoryPage>('/chat/richtext/history', request),
    'No chat richtext history found',
  );
  return { ...page, messages: messagesOf(page.messages) };
}

/** The service drops everything after this message; without one, all but the greeting. */
export const clearRichtext = (character_id: string, sequence?: string) =>
  sendOnce(
    `clear ${character_id} after ${sequence}`,
    () => authPost('/chat/richtext/clear', { character_id, sequence }),
    // A second time it could take what was said since.
    async () => {
      const newest = { character_id, sequence: '0', size: 1, language_code: i18n.language };
      const [message] = (await chatRichtextHistory(newest)).messages;
      return !isAfter(message?.sequence ?? '0', sequence ?? '0');
    },
  );

interface EditRequest {
  character_id: string;
  conversation_id: string;
  sequence: string;
  new_content: string;
}

export async function editRichtextMessage(request: EditRequest): Promise<void> {
  // The next message waits for it, and must not wait for a dead connection.
  await authPost('/chat/richtext/edit', request, { timeout: 30_000 });
}

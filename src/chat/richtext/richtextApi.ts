import { authPost } from '#/net/authClient';
import { BASE_API_URL } from '#/net/http';
import { requireData } from '#/net/requireData';
import type { RichtextHistoryPage } from './types';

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

export const chatRichtextHistory = async (request: HistoryRequest) =>
  requireData(
    await authPost<RichtextHistoryPage>('/chat/richtext/history', request),
    'No chat richtext history found',
  );

/** The service drops everything after this message; without one, the whole conversation. */
export async function clearRichtext(character_id: string, sequence?: string | number): Promise<void> {
  await authPost('/chat/richtext/clear', {
    character_id,
    ...(sequence !== undefined && { sequence: String(sequence) }),
  });
}

interface EditRequest {
  character_id: string;
  conversation_id: string;
  sequence: string;
  new_content: string;
}

export async function editRichtextMessage(request: EditRequest): Promise<void> {
  await authPost('/chat/richtext/edit', request);
}

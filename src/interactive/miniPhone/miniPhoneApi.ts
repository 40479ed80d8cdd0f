import { recordsOf } from '#/lib/shapes';
import { lacksGems } from '#/net/apiResponse';
import { authPost } from '#/net/authClient';
import { whileMaking } from '#/net/http';
import { authRead } from '#/net/reads';
import { requireData } from '#/net/requireData';
import type { MiniPhoneMessage, MiniPhoneSendRequest } from './types';

export const PAGE_SIZE = 20;

const NO_HISTORY = 'mini phone history returned empty data';

async function askForMessages(
  path: string,
  body: unknown,
  ifEmpty?: string,
  post = authPost,
): Promise<MiniPhoneMessage[]> {
  const answer = await post<{ messages?: MiniPhoneMessage[] }>(path, body, whileMaking);
  return recordsOf((ifEmpty ? requireData(answer, ifEmpty) : answer)?.messages);
}

export async function enterMiniPhone(character_id: string) {
  const answer = await authPost<{ conversation_id: string; is_first_enter?: boolean }>('/mini_phone/enter', {
    character_id,
  });
  return requireData(answer?.conversation_id ? answer : null, 'mini phone enter returned empty data');
}

export const greetingMiniPhone = (character_id: string, conversation_id: string) =>
  askForMessages('/mini_phone/greeting', { character_id, conversation_id }, NO_HISTORY);

/** Page 0 holds the newest messages. An older page without data is the end. */
export const getHistoryMiniPhone = (character_id: string, conversation_id: string, page: number) =>
  askForMessages(
    '/mini_phone/history',
    { character_id, conversation_id, page, size: PAGE_SIZE },
    page === 0 ? NO_HISTORY : undefined,
    authRead,
  );

/** Gives the user's message as it was stored, and the replies. */
export const sendMessageMiniPhone = (request: MiniPhoneSendRequest) =>
  askForMessages('/mini_phone/send_msg', request, 'mini phone send returned empty data');

/** Nothing depends on it. */
export function markReadMiniPhone(character_id: string, conversation_id: string): void {
  authPost('/mini_phone/mark_read', { character_id, conversation_id }).catch(() => {});
}

export const isMiniPhoneGemNotEnoughError = lacksGems;

import { useEffect } from 'react';
import { holdChat } from '#/chatdata/state/createChatCache';
import { type ChatPreload, getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { useFields } from '#/lib/useFields';

/** Some fields of a chat's record, which is kept meanwhile. Whatever else goes on in that chat draws nothing again. */
export function useRecord<Field extends keyof ChatPreload>(id: string, ...fields: Field[]) {
  useEffect(() => holdChat(id), [id]);
  return useFields(getChatPreloadCache(id), ...fields);
}

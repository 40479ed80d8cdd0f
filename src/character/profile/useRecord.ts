import { type ChatPreload, getChatPreloadCache } from '#/chat/state/getChatPreloadCache';
import { useFields } from '#/lib/useFields';

/** Some fields of a chat's record. Whatever else goes on in that chat draws nothing again. */
export const useRecord = <Field extends keyof ChatPreload>(id: string, ...fields: Field[]) =>
  useFields(getChatPreloadCache(id), ...fields);

import { useStore } from 'zustand';
import { useShallow } from 'zustand/shallow';
import { type ChatPreload, getChatPreloadCache } from '#/chat/state/getChatPreloadCache';

/** Some fields of a chat's record. Whatever else goes on in that chat draws nothing again. */
export const useRecord = <Field extends keyof ChatPreload>(id: string, ...fields: Field[]) =>
  useStore(
    getChatPreloadCache(id),
    useShallow(
      (record: ChatPreload) =>
        Object.fromEntries(fields.map((field) => [field, record[field]])) as unknown as Pick<
          ChatPreload,
          Field
        >,
    ),
  );

import { useState } from 'react';
import useSWR from 'swr';
import { reloadHistory } from '#/chat/core/chatHistoryPages';
import { listConversations } from '#/chat/core/listConversations';
import { switchConversation } from '#/chat/core/switchConversation';
import { saveAndRestartChatDelete, saveAndRestartChatRename } from '#/chatdata/chatApi';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { i18nKey } from '#/i18n/i18nKey';
import { AppEventEmitter } from '#/platform/AppEventEmitter';
import { toastFailure } from '#/ui/toasts/toastFailure';

/** Gives whether it was done; the user is told when not. */
const attempt = (change: Promise<unknown>): Promise<boolean> =>
  change.then(
    () => true,
    (error) => {
      toastFailure(error, i18nKey("We can't reach Wexly right now."));
      return false;
    },
  );

/** The conversations with a character, and what can be done with them. */
export function useSaveAndRestart(characterId: string, isStory: boolean) {
  const chat = { chatKey: characterId, isStory };
  const list = useSWR(
    characterId && ['/conversation/list', characterId],
    () => listConversations(characterId),
    {
      // A branch may have been made a moment ago.
      dedupingInterval: 0,
    },
  );
  const [isloading, setIsloading] = useState(false);

  async function whileBusy(change: Promise<unknown>): Promise<boolean> {
    setIsloading(true);
    const isDone = await attempt(change);
    setIsloading(false);
    return isDone;
  }

  async function remove(id: string) {
    await saveAndRestartChatDelete(id);
    void list.mutate((rows) => rows?.filter((row) => row.conversation_id !== id));
    await reloadHistory(chat).catch(() => {});
    getChatPreloadCache(characterId).getState().setLatestMedia(null, null, null, null, null, null);
    AppEventEmitter.emit('CHATTED_LIST_REFRESH');
  }

  async function rename(id: string, conversation_name: string) {
    await saveAndRestartChatRename(id, conversation_name);
    await list.mutate((rows) =>
      rows?.map((row) => (row.conversation_id === id ? { ...row, conversation_name } : row)),
    );
  }

  return {
    conversations: list.data ?? [],
    isListLoading: list.isValidating,
    hasListFailed: !!list.error,
    reloadList: () => void list.mutate(),
    isloading,
    switchSavedAndRestartChat: (id: string) =>
      whileBusy(switchConversation(chat, id).then(() => void list.mutate())),
    renameSavedAndRestartChat: (id: string, name: string) => attempt(rename(id, name)),
    deleteSavedAndRestartChat: (id: string) => whileBusy(remove(id)),
  };
}

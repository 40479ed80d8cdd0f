import { useState } from 'react';
import {
  deleteUserChattedCharacter,
  deleteUserChattedGame,
  deleteUserChattedStory,
} from '#/chatdata/chatApi';
import { forgetChat } from '#/chatdata/state/forgetChat';
import type { ChattedItem } from '#/chatdata/types';
import { i18nKey } from '#/i18n/i18nKey';
import { logFailure } from '#/net/logFailure';
import { sendOnce } from '#/net/sendOnce';
import { toastFailure } from '#/ui/toasts/toastFailure';
import { isSameChat, withoutChat } from './chattedPages';
import type { ChattedListChange } from './useUserChattedList';

function deleteOnServer({ item_type, item_id, chat_mode, game_id }: ChattedItem): Promise<unknown> {
  if (item_type === 'game') return deleteUserChattedGame(game_id!);
  return item_type === 'story'
    ? deleteUserChattedStory(item_id)
    : deleteUserChattedCharacter(item_id, chat_mode);
}

/** Deletes a chat. It is off the list at once, and back where it was if the service does not delete it. */
export function useDeleteChat(mutate: ChattedListChange) {
  const [beingDeleted, setBeingDeleted] = useState<ChattedItem>();

  const deleteChat = async (item: ChattedItem) => {
    if (!(item.item_type === 'game' ? item.game_id : item.item_id)) return;
    setBeingDeleted(item);
    // Sent again, it would delete what was said since.
    const isGone = async () => {
      const pages = await mutate();
      return !!pages && !pages.flat().some((chat) => isSameChat(chat, item));
    };
    try {
      await sendOnce(
        `delete chat ${item.chat_mode} ${item.game_id || item.item_id}`,
        () => deleteOnServer(item),
        isGone,
      );
      // A mini phone begins anew by itself, and the ordinary chat beside it stays.
      if (item.item_type !== 'game' && item.chat_mode !== 'mini_phone') forgetChat(item.item_id);
      await mutate((pages) => withoutChat(pages, item), false);
    } catch (error) {
      logFailure('Failed to delete a chat:', error);
      toastFailure(error, i18nKey('Delete failed'));
    }
    setBeingDeleted(undefined);
    mutate();
  };

  return { deleteChat, beingDeleted };
}

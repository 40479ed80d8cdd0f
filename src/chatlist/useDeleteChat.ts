import { useState } from 'react';
import {
  deleteUserChattedCharacter,
  deleteUserChattedGame,
  deleteUserChattedStory,
} from '#/chat/core/chatApi';
import type { ChattedItem } from '#/chat/core/types';
import { useTranslation } from '#/i18n/useTranslation';
import { logFailure } from '#/net/logFailure';
import { showToast } from '#/ui/showToast';
import { type ChattedPages, withoutChat } from './chattedPages';
import type { ChattedListChange } from './useUserChattedList';

function deleteOnServer({ item_type, item_id, chat_mode, game_id }: ChattedItem) {
  if (item_type === 'game') return deleteUserChattedGame(game_id!);
  if (item_type === 'story') return deleteUserChattedStory(item_id);
  return deleteUserChattedCharacter(item_id, chat_mode);
}

/** Takes a chat off the list at once, and puts it back where it was if the service does not delete it. */
export function useDeleteChat(mutate: ChattedListChange) {
  const { t } = useTranslation();
  const [loading, setLoading] = useState(false);

  const deleteChat = async (item: ChattedItem) => {
    if (!(item.item_type === 'game' ? item.game_id : item.item_id)) return;
    setLoading(true);
    let before: ChattedPages = [];
    await mutate((pages) => {
      before = pages;
      return withoutChat(pages, item);
    }, false);
    try {
      await deleteOnServer(item);
    } catch (error) {
      logFailure('Failed to delete a chat:', error);
      mutate(before, false);
      const message = error instanceof Error && error.message;
      showToast({ type: 'error', text2: message || t('Delete failed') });
    }
    setLoading(false);
    mutate();
  };

  return { deleteChat, loading };
}

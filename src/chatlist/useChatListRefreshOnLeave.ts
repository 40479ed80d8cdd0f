import { useEffect } from 'react';
import { AppEventEmitter } from '#/platform/AppEventEmitter';
import { useUserStore } from '#/stores/useUserStore';

/** For a page whose visit makes or moves a row: the list's tab stays open beneath it, and would not know. */
export function useChatListRefreshOnLeave(): void {
  useEffect(
    () => () => {
      if (useUserStore.getState().userId) AppEventEmitter.emit('CHATTED_LIST_REFRESH');
    },
    [],
  );
}

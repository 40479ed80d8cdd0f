import useSWR from 'swr';
import { useUserStore } from '#/stores/useUserStore';
import { getUnreadMessageStatus, getUnreadMessageStatusKey } from './inboxApi';

/** What is unread in the inbox. All who ask share one answer, so that a change shows everywhere at once. */
export function useLetterReadStatus() {
  const userId = useUserStore((state) => state.userId);
  const { data, mutate, isLoading } = useSWR(
    userId && getUnreadMessageStatusKey(userId),
    getUnreadMessageStatus,
    { shouldRetryOnError: false },
  );
  return { data, mutate, isLoading };
}

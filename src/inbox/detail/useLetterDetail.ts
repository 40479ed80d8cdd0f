import { useEffect } from 'react';
import useSWR from 'swr';
import {
  getSystemMessageDetail,
  getSystemMessageDetailKey,
  getUserMessageDetail,
  getUserMessageDetailKey,
  type MessageId,
} from '#/inbox/inboxApi';
import { markMessageRead } from '#/inbox/markRead';
import { useUserStore } from '#/stores/useUserStore';

/** A message in full. Once it is here, it is read. */
export function useLetterDetail(tab: string, id: MessageId) {
  const userId = useUserStore((state) => state.userId);
  const isSystem = tab === 'System';
  const { data, error, mutate } = useSWR(
    userId && id ? (isSystem ? getSystemMessageDetailKey : getUserMessageDetailKey)(id) : null,
    () => (isSystem ? getSystemMessageDetail : getUserMessageDetail)(id),
    { shouldRetryOnError: false },
  );

  const hasArrived = !!data;
  useEffect(() => {
    if (hasArrived && userId) void markMessageRead(isSystem ? 'System' : 'Personal', id, userId);
  }, [hasArrived, isSystem, id, userId]);

  return { data, error, retry: () => mutate() };
}

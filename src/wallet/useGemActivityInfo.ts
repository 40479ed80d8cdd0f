import useSWR from 'swr';
import { useUserStore } from '#/stores/useUserStore';
import type { CollectGemChannel } from './types';
import { getGemActivityInfo, getGemActivityUrl } from './walletApi';

/** The service's record of what the user has collected from one channel. */
export function useGemActivityInfo(channel: CollectGemChannel) {
  const userId = useUserStore((state) => state.userId);
  return useSWR(userId && [getGemActivityUrl, userId, channel], () => getGemActivityInfo(channel));
}

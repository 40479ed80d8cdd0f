import { sendOnce } from '#/net/sendOnce';
import type { CollectGemChannel } from '#/wallet/types';
import { useAskedOnFocus } from '#/wallet/useAskedOnFocus';
import { getFollowUsGemList, getFollowUsGemUrl, getGemActivity } from '#/wallet/walletApi';

/** The channels whose gems the user has, and the way to collect another one's. */
export function useCollectedChannels() {
  const { data, isAsking, mutate } = useAskedOnFocus(getFollowUsGemUrl, getFollowUsGemList);
  return {
    isAsking,
    isCollected: (channel: CollectGemChannel) => !!data?.[channel]?.has_collected,
    async collect(channel: CollectGemChannel) {
      await sendOnce(
        `collect ${channel}`,
        () => getGemActivity(channel),
        async () => (await getFollowUsGemList())[channel]?.has_collected,
      ).catch((error) => {
        // Another device may have collected them.
        mutate();
        throw error;
      });
      mutate((known) => ({ ...known, [channel]: { has_collected: true } }));
    },
  };
}

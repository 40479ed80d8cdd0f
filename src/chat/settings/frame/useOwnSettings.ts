import useSWR from 'swr';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { fetchConfigSettings, holdsSettingsOf } from '#/chat/settings/fetchConfigSettings';
import { useScreenFocus } from '#/ui/useScreenFocus';

/** Whether the store holds this chat's settings. Until it does, the page in front keeps asking for them. */
export function useOwnSettings(id: string, isStory: boolean) {
  const isLoaded = useConfigPersistStore((config) => holdsSettingsOf(config, id, isStory));
  const isInFront = useScreenFocus();
  const { error, mutate } = useSWR(
    isInFront && !isLoaded && ['chat settings', id, isStory],
    async () => {
      await fetchConfigSettings(id, isStory);
      if (!holdsSettingsOf(useConfigPersistStore.getState(), id, isStory))
        throw new Error('Failed to get chat setting');
    },
    { dedupingInterval: 0, errorRetryInterval: 1000 },
  );
  return { isLoaded, hasFailed: !!error, retry: () => void mutate() };
}

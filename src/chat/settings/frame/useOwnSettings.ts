import useSWR from 'swr';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { holdsSettingsOf, loadConfigSettings } from '#/chat/settings/fetchConfigSettings';
import { useScreenFocus } from '#/ui/useScreenFocus';

/** Whether the store holds this chat's settings. Until it does, the page in front keeps asking for them. */
export function useOwnSettings(id: string, isStory: boolean) {
  const isLoaded = useConfigPersistStore((config) => holdsSettingsOf(config, id, isStory));
  const isInFront = useScreenFocus();
  const { error, mutate } = useSWR(
    isInFront && !isLoaded && ['chat settings', id, isStory],
    () => loadConfigSettings(id, isStory),
    { dedupingInterval: 0, errorRetryInterval: 1000 },
  );
  return { isLoaded, hasFailed: !!error, retry: () => void mutate() };
}

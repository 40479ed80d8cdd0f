import { useUntilLoaded } from '#/chat/core/useUntilLoaded';
import { whenIdle } from '#/platform/device/whenIdle';
import { useUserStore } from '#/stores/useUserStore';
import { useScreenFocus } from '#/ui/useScreenFocus';
import { loadConfigSettings } from './fetchConfigSettings';

/**
 * Loads the settings of a chat whenever its page is in front: the store holds those of the chat that was loaded last.
 * Opening the page comes first.
 */
export function useConfigSettings(characterId: string, isStory: boolean): void {
  const isInFront = useScreenFocus();
  const isSignedIn = useUserStore((state) => !!state.userId);
  async function load(isWanted: () => boolean) {
    await new Promise<void>((resolve) => whenIdle(resolve));
    if (isWanted()) await loadConfigSettings(characterId, isStory);
  }
  useUntilLoaded(load, isInFront && isSignedIn && `${characterId} ${isStory}`);
}

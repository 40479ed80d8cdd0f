import { useUntilLoaded } from '#/chat/core/useUntilLoaded';
import { useWhenIdle } from '#/lib/useWhenIdle';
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
  const isIdle = useWhenIdle(true);
  useUntilLoaded(
    () => loadConfigSettings(characterId, isStory),
    isIdle && isInFront && isSignedIn && `${characterId} ${isStory}`,
  );
}

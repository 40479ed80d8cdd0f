import { useUntilLoaded } from '#/chat/core/useUntilLoaded';
import { whenIdle } from '#/platform/device/whenIdle';
import { loadConfigSettings } from './fetchConfigSettings';

/** Loads the settings of the chat in front, whose model the header names. Opening the page comes first. */
export function useConfigSettings(characterId: string, isStory: boolean, isInFront: boolean): void {
  const load = (isWanted: () => boolean) =>
    new Promise<void>((resolve, reject) => {
      whenIdle(() => {
        if (isWanted()) void loadConfigSettings(characterId, isStory).then(resolve, reject);
        else resolve();
      });
    });
  useUntilLoaded(load, isInFront && `${characterId} ${isStory}`);
}

import type { StackNavigation } from '#/navigation/routeTypes';
import { logFailure } from '#/net/logFailure';
import { getSimulatorGameDetail } from './simulatorGameApi';

interface Game {
  projectId: string;
  projectName?: string;
  versionChange?: boolean;
}

/** A card that was tapped shows nothing until then. Afterwards what it says itself counts. */
const BRIEFLY = { timeout: 3000 };

let taps = 0;

/**
 * Opens a game from any card: the game itself, or first its profile when the game has changed. Whoever has moved on
 * meanwhile stays where they are.
 */
export async function navigateToSimulatorGame(
  navigation: Pick<StackNavigation, 'navigate' | 'isFocused'>,
  { projectId, projectName, versionChange }: Game,
): Promise<void> {
  taps += 1;
  const tap = taps;
  let name = projectName;
  let hasChanged = versionChange;
  try {
    const game = await getSimulatorGameDetail(projectId, BRIEFLY);
    name = game.name || name;
    hasChanged = game.version_change;
  } catch (error) {
    logFailure('Failed to refresh simulator game project:', error);
  }
  if (tap !== taps || !navigation.isFocused()) return;
  navigation.navigate(hasChanged ? 'SimulatorGameProfile' : 'SimulatorGameDetail', {
    projectId,
    projectName: name,
  });
}

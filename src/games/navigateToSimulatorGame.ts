import type { StackNavigation } from '#/navigation/routeTypes';
import { logFailure } from '#/net/logFailure';
import { getSimulatorGameDetail } from './simulatorGameApi';

interface Game {
  projectId: string;
  projectName?: string;
  versionChange?: boolean;
}

/** Opens a game from any card: the game itself, or first its profile when the game has changed. */
export async function navigateToSimulatorGame(
  navigation: Pick<StackNavigation, 'navigate'>,
  { projectId, projectName, versionChange }: Game,
): Promise<void> {
  let name = projectName;
  let hasChanged = versionChange;
  try {
    const game = await getSimulatorGameDetail(projectId);
    name = game.name || name;
    hasChanged = game.version_change;
  } catch (error) {
    logFailure('Failed to refresh simulator game project:', error);
  }
  navigation.navigate(hasChanged ? 'SimulatorGameProfile' : 'SimulatorGameDetail', {
    projectId,
    projectName: name,
  });
}

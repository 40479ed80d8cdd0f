import useSWR from 'swr';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { i18nKey } from '#/i18n/i18nKey';
import { failureText } from '#/ui/toasts/toastFailure';
import { getSimulatorGameDetail, getSimulatorGameDetailKey } from './simulatorGameApi';

/** The record that a game and its profile share. Once it is there, a failed refresh changes nothing. */
export function useGame(projectId: string) {
  const {
    data: game,
    error,
    isLoading,
    mutate,
  } = useSWR(getSimulatorGameDetailKey(projectId), ([, id]) => getSimulatorGameDetail(id));
  const mayBeLimitless = useConfigPersistStore((config) => config.nsfw);
  return {
    game,
    failure:
      game || isLoading
        ? undefined
        : failureText(error, error ? i18nKey("We can't reach Wexly right now.") : i18nKey('No data')),
    /** From the beginning: a page that could not be shown is closed until the record is there again. */
    retry: () => void mutate(undefined),
    needsConsent: !!game?.nsfw && !mayBeLimitless,
  };
}

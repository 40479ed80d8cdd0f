import { useEffect, useEffectEvent } from 'react';
import { AppState } from 'react-native';
import { type SimulatorTracking, trackSimulatorEvent } from '#/games/simulatorCardTracking';

/** Reports the whole seconds that a screen has lived in the foreground: when the app leaves, and at its end. */
export function useUsageTimer(tracking: SimulatorTracking): void {
  const track = useEffectEvent((page_duration: number) => {
    if (page_duration > 0) trackSimulatorEvent('simulator_usage_duration', tracking, { page_duration });
  });

  useEffect(() => {
    let since: number | undefined = Date.now();
    function report() {
      if (since !== undefined) track(Math.floor((Date.now() - since) / 1000));
      since = undefined;
    }
    const changes = AppState.addEventListener('change', (state) => {
      if (state === 'active') since ??= Date.now();
      else report();
    });
    return () => {
      changes.remove();
      report();
    };
  }, []);
}

import { useLayoutEffect, useState } from 'react';
import { AppState } from 'react-native';

/** The seconds left until a deadline. They also pass while the app is in the background. */
export function useCountdown(deadline: number): number {
  const [secondsLeft, setSecondsLeft] = useState(0);

  useLayoutEffect(() => {
    const tick = () => {
      const left = Math.max(0, Math.ceil((deadline - Date.now()) / 1000));
      setSecondsLeft(left);
      if (left === 0) stop();
    };
    const timer = setInterval(tick, 1000);
    const subscription = AppState.addEventListener('change', tick);
    const stop = () => {
      clearInterval(timer);
      subscription.remove();
    };
    tick();
    return stop;
  }, [deadline]);

  return secondsLeft;
}

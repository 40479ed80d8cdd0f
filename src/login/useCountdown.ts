import { useEffect, useState } from 'react';
import { AppState } from 'react-native';

/** Seconds left, and the function that starts them. They also pass while the app is in the background. */
export function useCountdown(): [secondsLeft: number, start: (seconds: number) => void] {
  const [deadline, setDeadline] = useState(0);
  const [secondsLeft, setSecondsLeft] = useState(0);

  useEffect(() => {
    if (!deadline) return;
    const tick = () => {
      const left = Math.max(0, Math.ceil((deadline - Date.now()) / 1000));
      setSecondsLeft(left);
      if (left === 0) setDeadline(0);
    };
    tick();
    const timer = setInterval(tick, 1000);
    const subscription = AppState.addEventListener('change', tick);
    return () => {
      clearInterval(timer);
      subscription.remove();
    };
  }, [deadline]);

  function start(seconds: number): void {
    setSecondsLeft(seconds);
    setDeadline(Date.now() + seconds * 1000);
  }

  return [secondsLeft, start];
}

import type { ViewProps } from 'react-native';

/** A finger that moves further up or down on the track is scrolling the page. */
export const TAP_SLOP = 10;
/** Nobody has to be quick: a finger may rest on the track, or slide along it, before it sets the value. */
export const LONGEST_TAP_MS = 60_000;

interface Slider {
  label?: string;
  value: number;
  min: number;
  max: number;
  disabled?: boolean;
  /** Where an arrow key, or a screen reader's swipe, takes the value. */
  next: (direction: 1 | -1) => number;
  onChange: (value: number) => void;
}

/** Makes a view a slider for the keyboard and for screen readers. */
export function sliderRole({ label, value, min, max, disabled = false, next, onChange }: Slider): ViewProps {
  const moveTo = (target: number) => {
    if (!disabled) onChange(Math.round(Math.min(Math.max(target, min), max) * 1_000_000) / 1_000_000);
  };
  const keyboard = {
    onKeyDown: (event: { nativeEvent: { key: string }; preventDefault(): void }) => {
      const [up, down] = [next(1), next(-1)];
      const targets = { ArrowRight: up, ArrowUp: up, ArrowLeft: down, ArrowDown: down, Home: min, End: max };
      const target = targets[event.nativeEvent.key as keyof typeof targets];
      if (target === undefined) return;
      event.preventDefault();
      moveTo(target);
    },
  } as ViewProps;
  return {
    ...keyboard,
    accessible: true,
    role: 'slider',
    tabIndex: disabled ? -1 : 0,
    'aria-label': label,
    'aria-valuemin': min,
    'aria-valuemax': max,
    'aria-valuenow': value,
    'aria-disabled': disabled,
    accessibilityActions: [{ name: 'increment' }, { name: 'decrement' }],
    onAccessibilityAction: ({ nativeEvent }) => moveTo(next(nativeEvent.actionName === 'increment' ? 1 : -1)),
  };
}
